// Budgets on one core: a full player card 5 million times a second packed and 3 million unpacked, a bag of 17 items
// 2.5 million times each way.
#include <benchmark/benchmark.h>

#include <memory>

#include "protocol/Account.h"
#include "protocol/PbReadBuf.h"
#include "protocol/PbWriteBuf.h"
#include "protocol/Record.h"
#include "protocol/Shared.h"

namespace {

std::shared_ptr<net::CSRoleBaseShowData> Card() {
    auto card = std::make_shared<net::CSRoleBaseShowData>();
    card->RoleName = std::string(63, 'n');
    card->HeadURL = std::string(59, 'u');
    return card;
}
std::shared_ptr<net::CSBagData> Bag() {
    auto bag = std::make_shared<net::CSBagData>();
    // Only the count is set; the items keep the values they are made with.
    bag->ItemCnt = 17;
    return bag;
}

// The record's maker is a template argument, so one registration line names both type and content.
// DoNotOptimize and ClobberMemory keep the compiler from dropping writes that nobody reads.
template <class T, std::shared_ptr<T> (*make)()> void Packs(benchmark::State& state) {
    auto record = make();
    ProtoBase::PbWriteBuf buffer(1 << 16);
    for (auto _ : state) {
        // Without this, each round would append to the last until the 65536 bytes were full.
        buffer.clearUsedData();
        benchmark::DoNotOptimize(pack(*record, buffer));
        benchmark::ClobberMemory();
    }
    state.SetItemsProcessed(state.iterations());
    state.SetLabel(std::to_string(buffer.getUsedSize()) + " bytes");
}
template <class T, std::shared_ptr<T> (*make)()> void Unpacks(benchmark::State& state) {
    auto record = make();
    ProtoBase::PbWriteBuf buffer(1 << 16);
    pack(*record, buffer);
    for (auto _ : state) {
        // Reading moves a reader forward, so each round needs a new one at the start of the same
        // bytes. The record is used again, so making one is not timed.
        ProtoBase::PbReadBuf reader(buffer.usedData());
        benchmark::DoNotOptimize(unpack(*record, reader));
        benchmark::ClobberMemory();
    }
    state.SetItemsProcessed(state.iterations());
}

BENCHMARK(Packs<net::CSRoleBaseShowData, Card>);
BENCHMARK(Unpacks<net::CSRoleBaseShowData, Card>);
BENCHMARK(Packs<net::CSBagData, Bag>);
BENCHMARK(Unpacks<net::CSBagData, Bag>);

}  // namespace

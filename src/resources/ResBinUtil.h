// Reads configuration tables, each time from its file. A table is named like the record type of its rows and looked for
// in the current language's folder first.
#pragma once
#include <functional>
#include <string>

#include "core/DLogger.h"
#include "resources/TableFile.h"
#include "resources/TableList.h"
#include "resources/VyxDictionary.h"

template <class TKey, class T> using ConvertDictionaryKey = std::function<TKey(const T& row)>;

class ResBinUtil {
public:
    // A broken row, and bytes behind the last one, are fatal.
    template <class T> static OptionalTableList<T> ReadResBin(const std::string& fileName = T::kRecord.name) {
        return AsTableList<T>(Read(T::kRecord, fileName));
    }

    // One row a key. At a repeated key it gives up, and the dictionary holds the rows before.
    template <class TKey, class T>
    static OptionalTableList<T> ReadResBinDict(VyxDictionary<TKey, engine::Ref<const T>>& dictionary, const ConvertDictionaryKey<TKey, T>& convKey,
                                               const std::string& fileName = T::kRecord.name) {
        dictionary.Clear();
        OptionalTableList<T> rows = ReadResBin<T>(fileName);
        if (!rows) return std::nullopt;
        std::int32_t number = 0;
        for (const engine::Ref<const T>& row : *rows) {
            ++number;
            TKey key = convKey(*row);
            if (dictionary.ContainsKey(key)) {
                DLogger::EditorFatal("配置表: {0} 第{1}行 有重复键值: {2} ", T::kRecord.name, number, key);
                return std::nullopt;
            }
            dictionary.Add(key, row);
        }
        return rows;
    }
    // All rows of a key, in the order of the file.
    template <class TKey, class T>
    static OptionalTableList<T> ReadResBinDict(VyxDictionary<TKey, TableList<T>>& dictionary, const ConvertDictionaryKey<TKey, T>& convKey,
                                               const std::string& fileName = T::kRecord.name) {
        dictionary.Clear();
        OptionalTableList<T> rows = ReadResBin<T>(fileName);
        if (!rows) return std::nullopt;
        for (const engine::Ref<const T>& row : *rows) {
            TKey key = convKey(*row);
            TableList<T>* list = dictionary.Find(key);
            (list ? *list : dictionary.Add(key, {})).push_back(row);
        }
        return rows;
    }

    // The key of tables that two columns tell apart.
    static std::uint64_t Make64Key(std::uint32_t key1, std::uint32_t key2) { return std::uint64_t{key1} << 32 | key2; }

private:
    static OptionalTableRows Read(const ProtoBase::Record& type, const std::string& fileName);
};

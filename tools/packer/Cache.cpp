/*
 * Keeps the results of jobs as files in one folder, one for each key. Fill runs the jobs that have
 * no file yet in forked processes, and Read fetches a result afterwards. Workers return nothing
 * but their files and an exit status.
 */
#include "Cache.h"

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <set>
#include <stdexcept>
#include <thread>

#include "Problems.h"
#include "engine/Files.h"

namespace packer {

Cache::Cache(std::string folder) : m_folder(std::move(folder)) { engine::MakeFolder(m_folder); }

std::string Cache::Read(const std::string& key) const {
    std::optional<std::string> bytes = engine::ReadFile(Path(key));
    if (!bytes) throw std::runtime_error("no result " + Path(key));
    return std::move(*bytes);
}

bool Cache::Fill(const std::vector<Job>& jobs) const {
    std::vector<std::uint16_t> missing;
    std::set<std::string_view> keys;
    // Jobs with the same key share one result, so just the first of them is run.
    for (std::size_t i = 0; i < jobs.size(); ++i)
        if (keys.insert(jobs[i].key).second && !engine::FileExists(Path(jobs[i].key))) missing.push_back(static_cast<std::uint16_t>(i));
    if (missing.empty()) return true;

    // The workers take the next number from one pipe.
    int numbers[2];
    if (pipe(numbers) != 0) throw std::runtime_error("no pipe");
    std::vector<pid_t> workers;
    for (std::size_t count = std::min<std::size_t>(missing.size(), std::max(1u, std::thread::hardware_concurrency())); count > 0; --count) {
        pid_t worker = fork();
        // If no further process can be made, those already running share the work.
        if (worker < 0) break;
        if (worker > 0) {
            workers.push_back(worker);
            continue;
        }
        // A worker has to close its copy of the writing end, or its read would never see the end
        // of the pipe.
        close(numbers[1]);
        bool done = true;
        for (std::uint16_t next; read(numbers[0], &next, sizeof next) == sizeof next;) {
            const Job& job = jobs[next];
            try {
                if (!engine::WriteFile(Path(job.key), job.work())) throw std::runtime_error("cannot write " + Path(job.key));
            } catch (const std::exception& error) {
                Complain(job.file, error.what());
                done = false;
            }
        }
        // Leaves without running the exit handlers and destructors that belong to the parent.
        _exit(done ? 0 : 1);
    }
    close(numbers[0]);
    bool done = !workers.empty();
    for (std::uint16_t next : missing) done &= write(numbers[1], &next, sizeof next) == sizeof next;
    // Closing ends the loops of the workers, so it must come before waiting for them.
    close(numbers[1]);
    for (pid_t worker : workers) {
        int status = 0;
        waitpid(worker, &status, 0);
        done &= WIFEXITED(status) && WEXITSTATUS(status) == 0;
    }
    // Covers a worker that ended without a word, for example by a signal.
    if (!done && Complaints() == 0) Complain(m_folder, "work on the content failed");
    return done;
}

}  // namespace packer

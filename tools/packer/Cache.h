// Results of slow work, kept in a folder under the sum of what they were made of: nothing is done twice.
#pragma once
#include <functional>
#include <string>
#include <vector>

namespace packer {

struct Job {
    std::string key;                    // changes whenever the result would
    std::string file;                   // the source, for complaints
    std::function<std::string()> work;  // what it throws is a complaint about the file
};

class Cache {
public:
    explicit Cache(std::string folder);

    // Does what is missing, on all cores, each in a process of its own. False: something failed and was complained about.
    bool Fill(const std::vector<Job>& jobs) const;
    std::string Read(const std::string& key) const;

private:
    std::string Path(const std::string& key) const { return m_folder + "/" + key; }
    std::string m_folder;
};

}  // namespace packer

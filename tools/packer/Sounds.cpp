/*
 * Turns the rows of each sounds.csv into table rows and rendered clips. A row becomes a SoundRow
 * and a job for the cache, and once the jobs are done their samples are read back into clips. The
 * rows and the jobs grow in step, even for a clip that was complained about, so one index serves
 * both.
 */
#include "Sounds.h"

#include <set>

#include "Csv.h"
#include "Problems.h"
#include "Sound.h"
#include "engine/Md5.h"

namespace packer {

Sounds PackSounds(const Sources& sources, const Cache& cache) {
    Sounds sounds;
    std::vector<Job> jobs;
    std::set<std::string> names;
    for (const SourceFile& file : sources.Files()) {
        if (file.name != "sounds" || file.Extension() != "csv") continue;
        Csv table(file);
        for (const Csv::Row& row : table.Rows()) {
            const std::string& clip = row["clip"];
            if (!names.insert(clip).second) Complain(file.path, row.line, "there is another clip " + clip);
            sounds.rows.push_back({file.path, row.line, row["id"], row["mode"], row["volume"], clip});
            bool loop = row["mode"] == "4";
            float seconds = row.Number("seconds");
            // Made from what the samples depend on, recipe, length and looping, so a new volume or
            // id alone leaves the key as it is.
            std::string key = engine::Md5("3 " + row["recipe"] + row["seconds"] + (loop ? " loop" : "")) + ".pcm";
            // The recipe is copied into the job, as table and row are gone when the jobs run.
            jobs.push_back({key, file.path + ":" + std::to_string(row.line), [recipe = row["recipe"], seconds, loop] {
                                std::vector<std::int16_t> samples = RenderSound(recipe, seconds, loop);
                                return std::string(reinterpret_cast<const char*>(samples.data()), samples.size() * sizeof samples[0]);
                            }});
        }
    }
    if (!cache.Fill(jobs)) return sounds;
    for (std::size_t i = 0; i < jobs.size(); ++i) {
        engine::AudioClip& clip = sounds.clips.emplace_back();
        clip.name = sounds.rows[i].clip;
        clip.m_rate = kSoundRate;
        clip.m_samples = engine::SharedBytes(cache.Read(jobs[i].key));
    }
    return sounds;
}

}  // namespace packer

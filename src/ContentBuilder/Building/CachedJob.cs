namespace Brambletown.ContentBuilder;

/// <summary>
/// What a job has made, in the <see cref="Cache"/>. Which files a job reads is known only once it is done, so there are two
/// entries: the list of those files, found by what the job is given, and the outputs, found by the hashes of that list.
/// </summary>
/// <param name="given">What tells this job from all others before it is done.</param>
sealed class CachedJob(BuildOptions options, ContentFiles files, IEnumerable<string> given)
{
    readonly string start = Cache.KeyOf(given.Append(ProgramSources.HashOf(typeof(CachedJob))));

    /// <summary>Puts the outputs in their places, if the job was ever done with the files as they are now.</summary>
    public JobRecord? Restore()
    {
        foreach (var key in options.Cache.KeysThatBegin(start))
        {
            using var list = options.Cache.Read(key);
            if (list == null) continue;
            var seen = Lines(list).ToDictionary(path => path, files.Look);
            using var made = options.Cache.Read(KeyOf(seen));
            if (made == null) continue;
            var outputs = new Output[made.ReadInt32()];
            for (var i = 0; i < outputs.Length; i++)
            {
                outputs[i] = new(made.ReadString(), Lines(made));
                Work.WriteWhole(Path.Combine(options.Target, outputs[i].File), made.ReadBytes(made.ReadInt32()));
            }
            return new(IsDone: true, seen, outputs);
        }
        return null;
    }

    public void Keep(JobRecord record)
    {
        // A file that was edited while the job ran may not be what its hash says.
        if (record.Files.Keys.Any(files.HasChangedSinceListed)) return;
        options.Cache.Write(KeyOf(record.Files), isPacked: true, write: to =>
        {
            to.Write(record.Outputs.Length);
            foreach (var output in record.Outputs)
            {
                var bytes = File.ReadAllBytes(Path.Combine(options.Target, output.File));
                to.Write(output.File);
                to.Write(string.Join('\n', output.Needs));
                to.Write(bytes.Length);
                to.Write(bytes);
            }
        });
        var list = string.Join('\n', record.Files.Keys.Order(StringComparer.Ordinal));
        options.Cache.Write($"{start}-{Cache.KeyOf([list])}", to => to.Write(list));
    }

    string KeyOf(Dictionary<string, Seen?> seen) =>
        Cache.KeyOf(seen.Select(file => $"{file.Key} {file.Value?.Hash}").Order(StringComparer.Ordinal).Prepend(start));

    static string[] Lines(BinaryReader from) => from.ReadString().Split('\n', StringSplitOptions.RemoveEmptyEntries);
}

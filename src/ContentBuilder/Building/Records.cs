using System.Globalization;

namespace Brambletown.ContentBuilder;

/// <summary>What a job read and made when it was last done.</summary>
/// <param name="IsDone">False if it has to be done again whatever its files say, as when it found mistakes.</param>
sealed record JobRecord(bool IsDone, Dictionary<string, Seen?> Files, Output[] Outputs);

/// <summary>A file as it was. Its time may change without its content, by a fresh clone: then the hash decides.</summary>
sealed record Seen(FileStamp Stamp, string Hash);

/// <summary>The memory of the builder, beside the built content: a text with a line for each job, file and output.</summary>
static class Records
{
    const string FileName = "built.txt";

    /// <summary>What was made under other conditions has to be made anew, but is still known, to be taken away.</summary>
    public static Dictionary<string, JobRecord> Load(string folder, string conditions)
    {
        var path = Path.Combine(folder, FileName);
        if (!File.Exists(path)) return [];
        var lines = File.ReadAllLines(path);
        // A build that was stopped while it wrote this has left no end.
        if (lines is not [var head, .., "end"]) return [];
        var jobs = Parse(lines.AsSpan(1..^1));
        if (head != conditions)
            foreach (var (name, job) in jobs) jobs[name] = job with { IsDone = false };
        return jobs;
    }

    public static void Save(string folder, string conditions, IReadOnlyDictionary<string, JobRecord> jobs)
    {
        using var to = new StreamWriter(Path.Combine(folder, FileName));
        to.WriteLine(conditions);
        foreach (var (name, job) in jobs)
        {
            to.WriteLine($"job\t{name}\t{(job.IsDone ? "done" : "again")}");
            foreach (var (path, seen) in job.Files)
                to.WriteLine(seen == null ? $"none\t{path}" : $"file\t{path}\t{seen.Stamp.Length}\t{seen.Stamp.Time}\t{seen.Hash}");
            foreach (var output in job.Outputs) to.WriteLine($"made\t{output.File}\t{string.Join('\t', output.Needs)}".TrimEnd('\t'));
        }
        to.WriteLine("end");
    }

    static Dictionary<string, JobRecord> Parse(ReadOnlySpan<string> lines)
    {
        var jobs = new Dictionary<string, JobRecord>();
        for (var i = 0; i < lines.Length;)
        {
            var head = lines[i++].Split('\t');
            var files = new Dictionary<string, Seen?>();
            var outputs = new List<Output>();
            for (; i < lines.Length && !lines[i].StartsWith("job\t", StringComparison.Ordinal); i++)
            {
                var words = lines[i].Split('\t');
                if (words[0] == "made") outputs.Add(new(words[1], words[2..]));
                else files[words[1]] = words[0] == "none" ? null : new(new(Number(words[2]), Number(words[3])), words[4]);
            }
            jobs[head[1]] = new(head[2] == "done", files, [.. outputs]);
        }
        return jobs;
    }

    static long Number(string text) => long.Parse(text, CultureInfo.InvariantCulture);
}

using System.Collections.Concurrent;

namespace Brambletown.ContentBuilder;

/// <summary>What is built, and where to.</summary>
public sealed record BuildOptions(string Source, string Target)
{
    /// <summary>Further folders, such as that of the tests. Of files with one path the last one counts.</summary>
    public IReadOnlyList<string> MoreSources { get; init; } = [];

    /// <summary>Everything, even what hasn't changed.</summary>
    public bool All { get; init; }

    public int TexelsPerUnit { get; init; } = 100;

    /// <summary>Where jobs and pictures are looked for before they are made. By default nowhere.</summary>
    public Cache Cache { get; init; } = new(folder: null);

    /// <summary>Called with the number of jobs done and of all that there are to do.</summary>
    public Action<int, int>? Progress { get; init; }
}

/// <summary>Does the jobs whose files have changed, on all cores, and takes away what is no longer made.</summary>
public sealed class Builder
{
    readonly BuildOptions options;
    readonly ContentFiles files;
    readonly Dictionary<string, JobRecord> before;
    readonly ConcurrentDictionary<string, JobRecord> now = [];
    readonly ConcurrentBag<string> errors = [];
    readonly ConcurrentDictionary<string, CachedJob> toKeep = [];

    Builder(BuildOptions options, string conditions)
    {
        this.options = options;
        files = new([options.Source, .. options.MoreSources]);
        before = Records.Load(options.Target, conditions);
    }

    /// <summary>Every class of this program that is a kind of content.</summary>
    public static IReadOnlyList<ContentKind> AllKinds => [.. typeof(Builder).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(ContentKind)) && !type.IsAbstract)
        .Select(type => (ContentKind)Activator.CreateInstance(type)!)];

    /// <summary>Gives all mistakes found, in a fixed order; with none, the content is fit for play.</summary>
    public static IReadOnlyList<string> Build(BuildOptions options, IReadOnlyList<ContentKind> kinds)
    {
        Directory.CreateDirectory(options.Target);
        // Two builds at once would write the same files: the second one waits, and then finds nothing to do.
        using var turn = TakeTurn(Path.Combine(options.Target, "built.lock"));
        var conditions = $"bundles {BundleWriter.Format}, texels {options.TexelsPerUnit}";
        var builder = new Builder(options, options.All ? "" : conditions);
        builder.Run(kinds);
        Records.Save(options.Target, conditions, builder.now);
        options.Cache.Trim();
        return [.. builder.errors.Distinct().Order(StringComparer.Ordinal)];
    }

    static FileStream TakeTurn(string path)
    {
        while (true)
        {
            try
            {
                return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(path))
            {
                Thread.Sleep(50);
            }
        }
    }

    void Run(IReadOnlyList<ContentKind> kinds)
    {
        var jobs = kinds.SelectMany(kind => kind.Plan(files)
            .Select(job => job with { Files = [.. job.Files, .. kind.Code.Select(start => ProgramSources.Mark + start)] })).ToList();
        var stale = jobs.AsParallel().Where(job => !IsFresh(job)).ToList();
        // The heaviest first, or one core would be left alone with it at the end.
        stale.Sort((a, b) => Weight(b).CompareTo(Weight(a)));
        var count = 0;
        // Without a limit, more jobs begin whenever one waits for its pictures, and all of them hold their pages at once.
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(Partitioner.Create(stale, EnumerablePartitionerOptions.NoBuffering), cores, job =>
        {
            Do(job);
            options.Progress?.Invoke(Interlocked.Increment(ref count), stale.Count);
        });
        TellTwins();
        KeepInCache();
        var gone = RemoveLeftovers();
        if (stale.Count > 0 || gone) SaveManifest();
    }

    long Weight(Job job) => job.Files.Sum(path => files.StampOf(path)?.Length ?? 0);

    bool IsFresh(Job job)
    {
        if (!before.TryGetValue(job.Name, out var record) || !record.IsDone
            || !job.Files.All(record.Files.ContainsKey)
            || !record.Outputs.All(output => File.Exists(Path.Combine(options.Target, output.File))))
            return false;
        foreach (var (path, seen) in record.Files)
        {
            if (files.StampOf(path) == seen?.Stamp) continue;
            var look = files.Look(path);
            if (look?.Hash != seen?.Hash) return false;
            record.Files[path] = look;
        }
        now[job.Name] = record;
        return true;
    }

    void Do(Job job)
    {
        var cached = new CachedJob(options, files,
            [job.Name, $"{options.TexelsPerUnit}", .. job.Files.Select(path => $"{path} {files.Look(path)?.Hash}")]);
        if (cached.Restore() is { } record)
        {
            now[job.Name] = record;
            return;
        }
        toKeep[job.Name] = cached;
        var work = new Work(files, options);
        foreach (var path in job.Files) work.Note(path);
        try
        {
            job.Build(work);
        }
        catch (Exception failure) when (failure is FormatException or IOException or InvalidDataException)
        {
            work.Error(failure.Message);
        }
        catch (Exception failure)
        {
            // Not a mistake in the content, but in this program.
            work.Error($"{job.Name}: {failure}");
        }
        foreach (var error in work.Errors) errors.Add(error);
        now[job.Name] = new(work.Errors.IsEmpty, new(work.Seen), [.. work.Outputs]);
    }

    /// <summary>Only a build without twins is sure that each output is what its own job wrote.</summary>
    void KeepInCache()
    {
        var twins = now.Values.SelectMany(record => record.Outputs).CountBy(output => output.File)
            .Where(file => file.Value > 1).Select(file => file.Key).ToHashSet();
        Parallel.ForEach(toKeep, job =>
        {
            var record = now[job.Key];
            if (record.IsDone && !record.Outputs.Any(output => twins.Contains(output.File))) job.Value.Keep(record);
        });
    }

    void TellTwins()
    {
        // A drawing is found by its name alone, and two jobs from the cache may never have seen each other's.
        foreach (var twin in DrawingWork.Twins(files)) errors.Add(twin);
        var makers = new Dictionary<string, string>();
        // Who has told a mistake already is done again anyway, and a drawing names its twin better than this.
        foreach (var (name, record) in now.Where(job => job.Value.IsDone).OrderBy(job => job.Key, StringComparer.Ordinal))
        {
            foreach (var output in record.Outputs)
            {
                if (makers.TryAdd(output.File, name)) continue;
                var other = makers[output.File];
                errors.Add($"{name}: {output.File} is also made of {other}; give one of the two another name");
                now[name] = record with { IsDone = false };
                now[other] = now[other] with { IsDone = false };
            }
        }
    }

    bool RemoveLeftovers()
    {
        var made = now.Values.SelectMany(record => record.Outputs).Select(output => output.File).ToHashSet();
        var leftovers = before.Values.SelectMany(record => record.Outputs).Where(output => !made.Contains(output.File)).ToList();
        foreach (var output in leftovers) File.Delete(Path.Combine(options.Target, output.File));
        return leftovers.Count > 0;
    }

    void SaveManifest()
    {
        // Twins have been told as a mistake; that must not break the rest.
        var needs = now.Values.SelectMany(record => record.Outputs).Where(output => output.Needs.Length > 0).DistinctBy(output => output.File)
            .ToDictionary(output => BundleWriter.NameOf(output.File), output => output.Needs);
        var manifest = new Manifest();
        foreach (var name in needs.Keys.Order(StringComparer.Ordinal))
        {
            var all = new List<string>();
            AddNeeds(name, all);
            manifest.entries.Add(new() { bundle = name, needs = [.. all] });
        }
        var bundle = new BundleWriter(Manifest.BundleName);
        bundle.Add(Manifest.AssetName, manifest);
        bundle.Save(options.Target);

        // What others need comes before them.
        void AddNeeds(string name, List<string> to)
        {
            foreach (var need in needs.GetValueOrDefault(name, []))
            {
                if (to.Contains(need)) continue;
                AddNeeds(need, to);
                to.Add(need);
            }
        }
    }
}

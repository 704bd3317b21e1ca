using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Brambletown.ContentBuilder;

/// <summary>
/// The source files of the builder, the engine and the game, by their paths below <c>src/</c>. Their hashes come from the
/// debug symbols: they are those of the code that runs, whatever has been edited since, and the same in every checkout. What
/// is explained anew builds nothing anew: lines that are nothing but a comment don't count.
/// </summary>
static class ProgramSources
{
    /// <summary>Among the files of a job, a path that begins so stands for all sources that begin with the rest.</summary>
    public const string Mark = "src:";

    static readonly Assembly[] own = [typeof(Builder).Assembly, typeof(Node).Assembly, typeof(ItemData).Assembly];
    static readonly List<(string Path, string Hash)> sources = [.. own.SelectMany(Read).OrderBy(source => source.Path, StringComparer.Ordinal)];
    static readonly ConcurrentDictionary<string, string> hashes = [];

    /// <summary>The versions of all else that paints and packs.</summary>
    public static string Libraries { get; } = string.Join(' ', own[0].GetReferencedAssemblies()
        .Where(library => library.Name!.Contains("Skia")).Select(library => library.FullName).Order(StringComparer.Ordinal)
        .Append($"{Environment.Version} {RuntimeInformation.RuntimeIdentifier}"));

    /// <summary>One hash for all sources whose path begins so: "Engine/", "ContentBuilder/Drawings/Painter.cs".</summary>
    public static string HashOf(string start) => hashes.GetOrAdd(start, _ => Cache.KeyOf(
        sources.Where(source => source.Path.StartsWith(start, StringComparison.Ordinal)).Select(source => source.Path + source.Hash)));

    /// <summary>The same for the files of a class that is named like them.</summary>
    public static string HashOf(Type type) => HashOf(StartOf(type));

    /// <summary>Where the classes stand that a component is stored by: its own, its bases and those of its settings.</summary>
    public static IEnumerable<string> Of(Type component) =>
        // The engine's types without a file of their own stand beside one of these, or in what counts for every drawing: see ContentKind.Code.
        TypesOf(component).Select(StartOf).Where(start => start != "Engine/");

    internal static IEnumerable<Type> TypesOf(Type component)
    {
        HashSet<Type> types = [];
        Add(component);
        return types.Where(type => own.Contains(type.Assembly) && !type.HasElementType);

        void Add(Type? type)
        {
            if (type == null || !types.Add(type)) return;
            Add(type.GetElementType());
            foreach (var argument in type.GenericTypeArguments) Add(argument);
            if (!own.Contains(type.Assembly)) return;
            Add(type.BaseType);
            foreach (var setting in ComponentKind.SettingsOf(type)) Add(SettingsCopier.TypeOf(setting));
        }
    }

    /// <summary>"Game/Core/FlipBooks/AtlasData.", which a partial class's files share; its whole project if no file is named so.</summary>
    static string StartOf(Type type)
    {
        while (type.DeclaringType != null) type = type.DeclaringType;
        var (project, name) = (ProjectOf(type.Assembly), $"/{type.Name}.");
        var starts = sources.Select(source => source.Path).Where(path => path.StartsWith(project, StringComparison.Ordinal) && path.Contains(name))
            .Select(path => path[..(path.IndexOf(name, StringComparison.Ordinal) + name.Length)]).Distinct().ToList();
        return starts is [var only] ? only : project;
    }

    static string ProjectOf(Assembly assembly) => assembly.GetName().Name!.Split('.')[^1] + "/";

    static IEnumerable<(string Path, string Hash)> Read(Assembly assembly)
    {
        var project = ProjectOf(assembly);
        using var symbols = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(assembly.Location, ".pdb")));
        var reader = symbols.GetMetadataReader();
        foreach (var document in reader.Documents.Select(reader.GetDocument))
        {
            var path = reader.GetString(document.Name).Replace('\\', '/');
            var at = path.LastIndexOf("/src/" + project, StringComparison.Ordinal);
            // What is generated differs between Debug and Release, and follows from the rest.
            if (at >= 0 && path[(at + "/src/".Length)..] is var below && !below.StartsWith(project + "obj/", StringComparison.Ordinal))
                yield return (below, HashOfCode(path, reader.GetBlobBytes(document.Hash)));
        }
        foreach (var name in assembly.GetManifestResourceNames())
            yield return ($"{project}Data/{name}", Convert.ToHexStringLower(SHA256.HashData(assembly.GetManifestResourceStream(name)!)));
    }

    /// <param name="path">Where the file lay when it was compiled.</param>
    /// <param name="hash">Its own at that time.</param>
    internal static string HashOfCode(string path, byte[] hash)
    {
        var text = File.Exists(path) ? File.ReadAllBytes(path) : [];
        // It has gone or was edited since; or a text over several lines may have one that only looks like a comment.
        if (text.AsSpan().IndexOf("\"\"\""u8) >= 0 || text.AsSpan().IndexOf("@\""u8) >= 0 || text.AsSpan().IndexOf("@$\""u8) >= 0 || !SHA256.HashData(text).SequenceEqual(hash))
            return Convert.ToHexStringLower(hash);
        var length = 0;
        foreach (var line in text.AsSpan().Split((byte)'\n'))
        {
            var whole = text.AsSpan(line.Start.Value..Math.Min(line.End.Value + 1, text.Length));
            if (whole.TrimStart((byte)' ').StartsWith("//"u8)) continue;
            whole.CopyTo(text.AsSpan(length));
            length += whole.Length;
        }
        return Convert.ToHexStringLower(SHA256.HashData(text.AsSpan(0, length)));
    }
}

using System.Diagnostics;
using System.Text.Json.Nodes;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>The real program in the home, where sixty people stand who hold things from thirty other places.</summary>
static class Memory
{
    const int Home = 1, People = 60, OtherPlaces = 30;

    /// <summary>The most megabytes that it took at any time, the pictures of a software driver included.</summary>
    public static double Measure()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        try
        {
            // The program finds content that lies beside it.
            var (more, program) = (Path.Combine(folder, "more"), Path.Combine(folder, "program"));
            WriteContent(more);
            Copy(Programs.FolderOf("Desktop"), program, name => name);
            Programs.BuildContent(["content", more, Path.Combine(program, "content")]);
            return Play(Path.Combine(program, "Brambletown"), Path.Combine(folder, "saves"), [$"enter {Home}", .. Enumerable.Range(0, People).Select(i => $"view held{i}")]);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// The same on a walk through all places, by way of the map and without a rest: the room that one has needed must do for
    /// the next.
    /// </summary>
    public static double MeasureWalk()
    {
        var saves = Directory.CreateTempSubdirectory("bench");
        try
        {
            var places = Directory.GetFiles("content/places", "map*.svg").Select(file => Path.GetFileNameWithoutExtension(file)["map".Length..]);
            return Play(Path.Combine(Programs.FolderOf("Desktop"), "Brambletown"), saves.FullName, [.. places.Order().SelectMany(StepsThrough)]);
        }
        finally
        {
            saves.Delete(recursive: true);
        }
    }

    /// <summary>A house has another way out: from there, one goes on to the next place.</summary>
    static string[] StepsThrough(string place) =>
        place.StartsWith("100", StringComparison.Ordinal) ? [$"enter {place}"] : [$"enter {place}", "tap GameView/BtnBack", "until BtnSun"];

    /// <summary>The people and their things, as content that lies over the game's own.</summary>
    static void WriteContent(string to)
    {
        using var home = new TestPlace(Home);
        var rows = SceneModel.Instance.GetItemData();
        var people = rows.Where(row => row.scriptType == ItemScriptTypeConst.CHARACTER && row.sbId != 0 && row.id.StartsWith("character")).ToArray();
        var holdable = rows.Where(row => row.canHold && row.scriptType == 0).Select(row => row.model).ToHashSet();
        // A place's folder has dozens of things; the others are a few parts.
        var folders = Directory.GetDirectories("content/items").Order(StringComparer.Ordinal)
            .Select(path => (Path: path, Things: Directory.GetFiles(path, "*.svg").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal).ToList()))
            .Where(folder => folder.Things.Count >= 50 && folder.Things.Exists(holdable.Contains)).ToList();
        var others = folders.FindAll(folder => Path.GetFileName(folder.Path) != "home");
        if (others.Count < OtherPlaces) Console.WriteLine($"memory: {others.Count} other folders of things are drawn; the rest of the {OtherPlaces} are copies");

        var (held, drawers, width) = (new JsonObject(), new JsonArray(), home.Scene.GetMapBorder());
        for (var i = 0; i < People; i++)
        {
            var number = i % OtherPlaces;
            var (path, things) = number < others.Count ? others[number] : folders[number % folders.Count];
            var prefix = number < others.Count ? "" : $"copy{number}";
            if (prefix != "" && i == number) CopyDrawings(path, Path.Combine(to, "items", prefix), prefix);
            var choice = things.FindAll(holdable.Contains);
            held.Add($"held{i}", new JsonObject { ["model"] = prefix + choice[i * 7 % choice.Count], ["canDrag"] = true, ["canHold"] = true, ["canHoldChild"] = true });
            held.Add($"holder{i}", new JsonObject { ["like"] = people[i % people.Length].id });
            drawers.Add(new JsonObject
            {
                ["itemId"] = $"holder{i}",
                ["sbId"] = people[i % people.Length].sbId,
                ["mapId"] = Home,
                ["x"] = 1 + (width - 2) * i / People,
                ["y"] = 1,
                ["childs"] = new JsonArray(new JsonObject { ["itemId"] = $"held{i}", ["sortType"] = "front", ["attachType"] = "LeftHandTake" }),
            });
        }
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(to, "items")).FullName, "held.json"), held.ToJsonString());
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(to, "tables")).FullName, "storagebox.json"), drawers.ToJsonString());
    }

    /// <summary>Key frames are found by the drawing's name or by the skeleton's, so they get both.</summary>
    static void CopyDrawings(string from, string to, string prefix)
    {
        Copy(from, to, name => Path.GetExtension(name) is ".svg" or ".keys" ? prefix + name : null);
        Copy(from, to, name => Path.GetExtension(name) is ".keys" ? name : null);
    }

    static void Copy(string from, string to, Func<string, string?> rename)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from))
            if (rename(Path.GetFileName(file)) is { } name) File.Copy(file, Path.Combine(to, name));
    }

    static double Play(string path, string saves, string[] steps)
    {
        using var program = Process.Start(new ProcessStartInfo(path, ["--playtest", saves]) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        try
        {
            program.StandardOutput.ReadLine();
            foreach (var step in steps) Do(step);
            program.Refresh();
            return Math.Max(program.PeakWorkingSet64, program.WorkingSet64) / (double)(1 << 20);
        }
        finally
        {
            program.Kill();
            program.WaitForExit();
        }

        void Do(string step)
        {
            program.StandardInput.WriteLine(step);
            if (program.StandardOutput.ReadLine() is not "done" and var answer) throw new InvalidOperationException($"{step}: {answer ?? "the program has ended"}");
        }
    }
}

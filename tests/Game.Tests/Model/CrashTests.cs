using System.Globalization;

namespace Brambletown.Game.Tests;

/// <summary>
/// Another process saves one world after the other and is killed at some moment, again and again. Between the kills files
/// are cut, flipped and emptied. BRAMBLETOWN_CRASHES says how often; a few times is the rule.
/// </summary>
public sealed class CrashTests : IDisposable
{
    const int Places = 12, Items = 300;

    readonly string folder = Directory.CreateTempSubdirectory("brambletown").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Whatever_happens_the_newest_world_comes_back_or_the_one_before()
    {
        var crashes = int.Parse(Environment.GetEnvironmentVariable("BRAMBLETOWN_CRASHES") ?? "6", CultureInfo.InvariantCulture);
        var chance = new Random(1);
        for (var i = 0; i < crashes; i++)
        {
            var answered = SaveUntilKilled(chance);
            var isHarmed = i % 2 == 1;
            if (isHarmed) Harm(chance);
            using var stage = SavedWorld.Start(folder);
            Assert.NotEmpty(SavedWorld.Model.mapsData);
            var found = SavedWorld.Model.mapsData[1][0].state;
            // A save that was on the disk already when it was killed had no time to answer.
            Assert.InRange(found, isHarmed ? answered - 1 : answered, answered + 1);
            var world = SavedWorld.Text;
            SampleWorld.Make(Places, Items, found);
            Assert.Equal(SavedWorld.Text, world);
        }
    }

    /// <summary>What the other process does. It tells the number of each world that is saved.</summary>
    internal static void SaveForEver(string folder)
    {
        using var stage = SavedWorld.Start(folder);
        var last = SavedWorld.Model.mapsData.TryGetValue(1, out var list) ? list[0].state : 0;
        while (true)
        {
            SampleWorld.Make(Places, Items, ++last);
            if (SavedWorld.Model.SaveArchiveData()) Console.WriteLine(last);
        }
    }

    /// <summary>Gives the number of the last world that was told to be saved.</summary>
    int SaveUntilKilled(Random chance)
    {
        using var game = OtherProcess.Start(nameof(SaveForEver), folder);
        var last = "";
        // Both files have to be whole before one of them is harmed.
        for (var i = 0; i < 2; i++) last = game.StandardOutput.ReadLine() ?? throw new InvalidOperationException("It has ended by itself.");
        Thread.Sleep(chance.Next(30));
        game.Kill();
        game.WaitForExit();
        while (game.StandardOutput.ReadLine() is { } line) last = line;
        return int.Parse(last, CultureInfo.InvariantCulture);
    }

    void Harm(Random chance)
    {
        var file = Path.Combine(folder, chance.Next(2) == 0 ? SavedWorld.First : SavedWorld.Second);
        var content = File.ReadAllBytes(file);
        var at = chance.Next(content.Length);
        switch (chance.Next(3))
        {
            case 0: File.WriteAllBytes(file, content[..at]); break;
            case 1: content[at] ^= 0x20; File.WriteAllBytes(file, content); break;
            default: File.WriteAllBytes(file, []); break;
        }
    }
}

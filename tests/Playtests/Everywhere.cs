using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Brambletown.Playtests;

/// <summary>
/// The whole town in the real program: from the title over the map into every place, where things are tapped and carried about,
/// and into the creator. "everywhere-2-of-4" is the second of four shares.
/// </summary>
sealed partial class Everywhere(Play play) : Unscripted(play)
{
    const int TappedThings = 8, CarriedThings = 3, FirstHouse = 10001, DressingRoom = 1142;

    /// <summary>Beside the buttons at the edges of the window, where a finger meets things only.</summary>
    static readonly Rect room = new(new(130, 130), new(1100, 700));

    public static (int Share, int Shares)? Parse(string name) =>
        Name().Match(name) is { Success: true, Groups: var parts } ? (int.Parse(parts[1].Value), int.Parse(parts[2].Value)) : null;

    public void Visit(int share, int shares)
    {
        Do("start fast", "until BtnStart", "tap BtnStart", "skip news", "until BtnSun", "wait 1");
        var places = Directory.GetFiles("content/places", "map*.svg").Select(file => int.Parse(Path.GetFileNameWithoutExtension(file)["map".Length..])).Order();
        foreach (var place in places.Where((_, at) => at % shares == share - 1)) Visit(place);
        if (share == shares) VisitCreator();
        Quit();
    }

    void Visit(int place)
    {
        var isOnIsland = MapAView.ContainerSceneId(place);
        if (isOnIsland) ChangeMap();
        // A lift leads there, and no button.
        if (place == DressingRoom) Do($"enter {place}");
        else Do($"view BtnScene{place}", "wait 0.3", $"tap BtnScene{place}");
        var isHouse = place >= FirstHouse;
        if (isHouse) Do("until SelectDIYView/BtnConfirm", "wait 1", "tap SelectDIYView/BtnConfirm");
        Do("until GameView/BtnBack", "until LoadingView hidden", $"expect place {place}");
        // On the first visit nothing else answers until somebody has opened the box.
        if (isHouse) Do("until BtnOpen", "wait 0.5", "tap BtnOpen", "wait 1.5", "picture box", "tap BtnClose", "wait 1.5");
        Do("things things");
        var things = JsonNode.Parse(File.ReadAllText($"{Folder}/things.json"))!.AsArray()
            .Select(thing => new Vector2((float)thing!["x"]!, (float)thing["y"]!)).Where(room.Contains).Distinct().ToList();
        foreach (var at in Some(things, CarriedThings)) Do($"press 1 {at.X} {at.Y}", $"move 1 {at.X + 50} {at.Y - 60} 0.2", "release 1");
        foreach (var at in Some(things, TappedThings)) Do($"tap {at.X} {at.Y}", "wait 0.1");
        Do("wait 0.5", "tap GameView/BtnBack", "until BtnSun", "until LoadingView hidden");
        if (isOnIsland) ChangeMap();
    }

    void ChangeMap() => Do("tap BtnChangeMap", "wait 1", "until LoadingView hidden", "until BtnSun");

    void VisitCreator() => Do(
        "tap BtnCharacterCustom", "until CharacterCustomView", "wait 2", "tap 640 400", "wait 1", "tap 1000 300", "tap 1000 400", "wait 0.5",
        "picture creator");

    /// <summary>Spread over all of them, and the same ones each time.</summary>
    static IEnumerable<Vector2> Some(List<Vector2> things, int count) =>
        Enumerable.Range(0, Math.Min(count, things.Count)).Select(i => things[i * things.Count / Math.Min(count, things.Count)]);

    [GeneratedRegex(@"^everywhere-(\d+)-of-(\d+)$")]
    private static partial Regex Name();
}

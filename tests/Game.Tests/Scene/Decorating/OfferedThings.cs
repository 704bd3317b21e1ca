/*
 * Sets up a HouseDIYBox in a TestPlace and moves both on together. Offer only changes the table
 * which the box reads, so it has to come before the box fills its list.
 */
namespace Brambletown.Game.Tests;

/// <summary>A bare room with the box of decorations, which offers what a test asks for.</summary>
sealed class OfferedThings : IDisposable
{
    public readonly TestPlace place = new();
    public readonly HouseDIYBox box;
    short rows;

    public OfferedThings()
    {
        var template = (Node)Bundle.Open("prefabs/map/housediybox").Result!.Load("housediybox.prefab").Result!;
        // Rows from Offer are given no packageId, and pack 0 is chosen to match them.
        box = new(template.Copy()) { chosenPackIds = [0] };
        box.SetScreenWidth(CameraManager.Instance.wSize);
        box.SetPositionX(CameraManager.Instance.GetPosition().X);
    }

    public IReadOnlyList<Node> Entries => box.content.Children;

    /// <summary>The list of that tab has these things, and no others.</summary>
    public List<HouseDIYData> Offer(string tabName, params IEnumerable<string> ids)
    {
        foreach (var id in ids) place.Scene.AddModelLoader(id);
        // Loading needs frames to finish, so they are run until it is done.
        var models = place.Scene.LoadAllModel();
        while (!models.IsDone) place.Run(frames: 1);
        // The stored list itself is returned, so a test can still add childs to its rows. A
        // repeated id gets several rows, told apart by index.
        return SceneModel.Instance.houseDIYConfig[tabName] = [.. ids.Select(id => new HouseDIYData { index = ++rows, tabName = tabName, itemId = id })];
    }

    public void Run(float seconds, bool hadDragItem = false)
    {
        for (var time = 0f; time < seconds; time += TestStage.Frame)
        {
            place.Run(frames: 1);
            // This box was made by hand, so it is updated by hand after each frame.
            box.LatedUpdate(hadDragItem);
        }
    }

    public void Dispose() => place.Dispose();
}

namespace Brambletown.Game.Tests;

/// <summary>What the tests of things that work one another have in common.</summary>
public abstract class LinkedThingTests : PlayedThingTests
{
    protected int Clicks => Place.TimesHeard("sound_btn_1");

    protected int Refusals => Place.TimesHeard("sound_error");

    protected BaseItem Item(string id) => Place.Scene.GetItemById(id)!;

    protected int StateOf(string id) => Item(id).archiveData.state;

    protected void Tap(string id, float thenWait = 0.3f) => Tap(Item(id), thenWait);

    protected void ComeBack() => Place.Enter(TestPlace.BareRoom);

    /// <summary>Sets things up side by side, and enters the room again so that they find each other.</summary>
    protected void Furnish(params string[] ids)
    {
        for (var i = 0; i < ids.Length; i++) Place.Add(ids[i], x: 2 + 3.5f * i, y: ids[i] is "theatremoonrope" or "theatrespotlight" ? 10 : 1);
        ComeBack();
    }

    /// <summary>The same for a control that has other scriptParams than its own.</summary>
    protected void Wire(string control, string scriptParams, params string[] others)
    {
        SceneModel.Instance.GetItemData(control)!.scriptParams = scriptParams;
        Furnish([control, .. others]);
    }
}

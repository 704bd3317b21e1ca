/*
 * Checks what becomes of the game when the code of one thing throws. The constructor enters the
 * bare room with a plain BaseItem as the ball, lays the block on the plank, notes the room in
 * `before` and goes back to the map. Each test then gives the ball a nested class that throws in
 * one override and enters again, and the room is compared with `before` or searched for what
 * should be gone.
 */
namespace Brambletown.Game.Tests;

/// <summary>A thing with a fault in its own code stands in a place that somebody wants to enter again.</summary>
public sealed class FailingItemTests : OpenGame
{
    static readonly string[] ids = ["ball", "plank", "block"];

    readonly List<string> before;

    public FailingItemTests() : base(hasBareRoom: true)
    {
        Enter<BaseItem>();
        foreach (var id in ids) Scene.Instance.AddModelLoader(id);
        Scene.Instance.LoadAllModel();
        Stage.Run(seconds: 1f);
        foreach (var id in ids) Scene.Instance.CreateItem(id, x: 9, y: 1);
        var (plank, block) = (Scene.Instance.GetItemById("plank")!, Scene.Instance.GetItemById("block"));
        // The link between the two gives `before` a parent that a failed visit could lose, besides
        // the positions.
        Assert.True(plank.AttachItem(block, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        before = Things();
        ChangeTo(SceneType.MAP_VIEW);
    }

    sealed class BadDepth : BaseItem
    {
        public override void UpdateFrontDepth() => throw new InvalidOperationException("bad depth");
    }

    /// <summary>It fails where nothing is expected to.</summary>
    sealed class BadOrder : BaseItem
    {
        public override bool CanUpdateZ() => throw new InvalidOperationException("bad order");
    }

    sealed class BadArrival : TransferItem
    {
        public override void LetRidersOff() => throw new InvalidOperationException("bad arrival");
    }

    [Fact]
    public void A_vehicle_that_fails_while_the_player_leaves_keeps_nobody_in()
    {
        // Entering succeeds with this class, so the failure comes only with the change to the map.
        Assert.True(Enter<BadArrival>());
        // The missing block is the mark: if it is still gone at the next visit, the room was saved
        // although the ball threw on leaving.
        Scene.Instance.RemoveItem(Scene.Instance.GetItemById("block"), removeRelationship: true);
        ChangeTo(SceneType.MAP_VIEW);
        Assert.Equal((true, null), (Shows("MapView"), Message));
        Assert.True(Enter<BaseItem>());
        Assert.Null(Scene.Instance.GetItemById("block"));
    }

    [Fact]
    public void A_failure_while_things_are_put_in_order_concerns_nobody_else()
    {
        Assert.True(Enter<BadDepth>());
        Assert.Equal(before, Things());
    }

    [Fact]
    public void Any_other_failure_leads_back_to_the_map_and_the_place_stays_as_it_was()
    {
        Assert.False(Enter<BadOrder>());
        Assert.Equal((true, false), (Shows("MapView"), Shows("LoadingView")));
        Assert.Equal(TextConst.txtData.msgFilesDamaged, Message);
        Assert.True(Enter<BaseItem>());
        Assert.Equal(before, Things());
    }

    bool Enter<T>() where T : BaseItem
    {
        // Has to come before the change of scene, so that the ball is made with T.
        Scene.Instance.SetBehaviour<T>("ball");
        ChangeTo(SceneType.SCENE, TestPlace.BareRoom);
        return Scene.Instance.IsGameStart();
    }

    /// <summary>
    /// An id without a thing makes this throw instead of shortening the list.
    /// </summary>
    static List<string> Things() =>
        [.. ids.Select(id => Scene.Instance.GetItemById(id)!).Select(item => $"{item.itemData.id} at {item.GetPosition().XY} on {item.parentItem?.itemData.id}")];
}

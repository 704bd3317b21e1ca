namespace Brambletown.Game.Tests;

public class ArrivalTests : OpenGame
{
    [Fact]
    public void No_finger_gets_through_until_the_glass_lift_stands()
    {
        ChangeTo(SceneType.SCENE, 66);
        GlobalEventSystem.Fire(new(GameEvent.CHANGE_SCENE_BY_ELEVATOR, new object[] { 2, 67, 1 }));
        Stage.Run(seconds: Change);
        var lift = (ElevatorItem)Scene.Instance.GetItemById("cakeshoplift")!;
        Stage.Tap(Stage.Find("BtnBack"));
        var balloons = Scene.Instance.GetItemById("cakeshopballoons")!;
        var from = balloons.coll!.Bounds.Center;
        Stage.Press(from);
        Stage.Run(2);
        Stage.Move(from + Vector2.One);
        Stage.Run(2);
        Assert.False(balloons.isDrag);
        Stage.Release();
        Assert.Equal(ElevatorItem.Anim.ElevatorMoveIn, lift.anim);

        Stage.Run(seconds: 4f);
        Assert.Equal(67, Scene.Instance.GetMapId());
        Assert.Equal(ElevatorItem.State.Open, lift.state);
        Tap("BtnBack");
        Assert.True(Shows("MapView"));
    }
}

/*
 * Checks that stage curtains, room curtains and blinds change step by step and come to rest in the
 * right place. Each test builds its own room and disposes of it at the end. Entering a room again
 * stands for a save and load, after which items are looked up by id.
 */
namespace Brambletown.Game.Tests;

public sealed class CurtainTests
{
    static Sprite? Seen(Node? node) => node!.GetComponent<SpriteRenderer>()!.Sprite;

    [Fact]
    public void The_rope_changes_the_sky_one_cloth_at_a_time_and_round_again()
    {
        using var place = new TestPlace(58);
        StageCurtainItem Sky() => (StageCurtainItem)place.Scene.GetItemById("theatresky")!;
        void PullAndWait(float seconds)
        {
            CameraManager.Instance.SetPositionX(23);
            place.Tap(place.Scene.GetItemById("theatreskyrope")!);
            place.Run(seconds);
        }

        PullAndWait(2);
        PullAndWait(2);   // too early
        var front = Sky().model!.Find("FrontCurtain")!;
        // Two pulls were made but only the first counts: the index is 1, the front cloth is down
        // at height 0 and the sound has ended.
        Assert.Equal((1, 0, null), (Sky().curtainIndex, front.LocalPosition.Y, Sky().audioPlayer));
        Assert.Same(Sky().model!.GetComponent<SpriteAssets>()!.GetSprite(1), Seen(front));
        PullAndWait(1);
        // The room is left one second after the pull, before the cloth is down, yet the new index
        // 2 must be kept. The next pull wraps from 2 to 0.
        place.Enter(58);
        Assert.Equal(2, Sky().curtainIndex);
        PullAndWait(1);
        Assert.Equal(0, Sky().curtainIndex);
    }

    [Fact]
    public void The_next_design_comes_down_over_the_old_one_and_is_kept()
    {
        using var place = new TestPlace();
        place.Scene.SetBehaviour<CurtainItem>("barecurtain");
        var curtain = place.Add<CurtainItem>("barecurtain", x: 5);
        curtain.ChangeNextCurtain();
        place.Run(seconds: 2f);
        curtain.ChangeNextCurtain();
        Assert.Equal(4.35f, curtain.model!.Find("Curtain")!.LocalPosition.Y, 0.1f);
        place.Run(seconds: 2.1f);
        Assert.Same(Seen(curtain.model.Find("Curtain/1")), Seen(curtain.model));
        place.Enter(TestPlace.BareRoom);
        var model = place.Scene.GetItemById("barecurtain")!.model!;
        Assert.Same(Seen(model.Find("Curtain/1")), Seen(model));
    }

    [Fact]
    public void A_blind_stops_at_its_end_and_comes_back_with_the_first_move_down()
    {
        using var place = new TestPlace();
        place.Scene.SetBehaviour<CurtainBItem>("bareblind");
        var blind = place.Add<CurtainBItem>("bareblind", x: 5);
        place.Press(new Vector2(5, 2));
        place.Run(2);
        place.Move(new Vector2(5, 6));
        place.Run(2);
        // The finger went up by 4 but the blind stops at 1.5.
        Assert.Equal(1.5f, blind.curY, 0.01f);
        place.Move(new Vector2(5, 5.5f));
        place.Run(2);
        place.Release();
        // Moving down by 0.5 gives 1.5 - 0.5 = 1 at once. The 2.5 that the finger went past the
        // end need not be taken back first.
        Assert.Equal(1, blind.model!.LocalPosition.Y, 0.02f);
    }
}

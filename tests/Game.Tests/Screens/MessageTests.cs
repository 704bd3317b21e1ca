/*
 * Drives the message dialog through global events and reads its text and button from the stage.
 * With OC_MESSAGE_VIEW the first parameter opens or closes it, the second picks the message and a
 * third can carry the text. The network is a switch of the tests' own, handed to the game as a
 * service.
 */
namespace Brambletown.Game.Tests;

public class MessageTests() : OpenGame(new Engine.Services { Network = network })
{
    // Static, because the call of the base constructor can't reach fields of the instance.
    static readonly Cable network = new();

    static void Say(params object[] parms) => GlobalEventSystem.Fire(new(GameEvent.OC_MESSAGE_VIEW, parms));

    string Text => Stage.Find("MessageView").Find("BG/Message")!.GetComponent<Label>()!.Text;

    [Fact]
    public void Without_a_network_it_waits_and_says_nothing_else()
    {
        network.IsReachable = false;
        try
        {
            Say(true, 1);
            Stage.Run(seconds: 1f);
            Assert.False(Scene.Instance.canTouch);
            // On its own this event shows msg3, as the next test has it; here msg2 must stay.
            GlobalEventSystem.Fire(new(GameEvent.SAVE_DATA_FAILED));
            Stage.Run(seconds: 1f);
            Assert.Equal(TextConst.txtData.msg2, Text);
            Assert.False(Stage.Find("MessageView").Find("BG/BtnConfirm")!.IsShown);
        }
        finally
        {
            // Later tests share the switch, and the dialog closes below only because the network
            // is back.
            network.IsReachable = true;
        }
        Stage.Run(2);
        Assert.False(Shows("MessageView"));
        Assert.True(Scene.Instance.canTouch);
    }

    [Fact]
    public void Whoever_has_read_it_closes_it()
    {
        GlobalEventSystem.Fire(new(GameEvent.SAVE_DATA_FAILED));
        Stage.Run(seconds: 1f);
        Assert.Equal(TextConst.txtData.msg3, Text);
        Stage.Tap(Stage.Find("MessageView").Find("BG/BtnConfirm")!);
        Stage.Run(2);
        Assert.False(Shows("MessageView"));
    }

    [Fact]
    public void The_latest_of_those_that_come_while_it_loads_is_shown()
    {
        Say(true, 0);
        // No time runs between the two, so the second comes before the first can be on the screen.
        Say(true, 3, "The end.");
        Stage.Run(seconds: 1f);
        Assert.Equal("The end.", Text);
        Say(false);
        Stage.Run(2);
        Assert.False(Shows("MessageView"));
    }

    sealed class Cable : INetwork
    {
        public bool IsReachable { get; set; } = true;
    }
}

/*
 * Tests routines, which a component starts and the frames of the stage carry on. Steps adds a word
 * to the list after each wait it has passed, so the list tells how far a routine has come.
 */
namespace Brambletown.Engine.Tests;

public class RoutineTests : IDisposable
{
    readonly TestStage stage = new();
    readonly List<string> steps = [];

    public void Dispose() => stage.Dispose();

    IEnumerator<Wait> Steps()
    {
        steps.Add("now");
        yield return Wait.EndOfFrame;
        steps.Add("drawn");
        yield return Wait.Seconds(0.5f);
        steps.Add("later");
    }

    [Fact]
    public void The_first_step_runs_at_once_the_others_in_their_time()
    {
        var owner = new Node("owner").AddComponent<Diary>();
        owner.StartRoutine(Steps());
        // StartRoutine itself runs it up to its first wait, without a frame.
        Assert.Equal(["now"], steps);
        stage.Run(frames: 1);
        Assert.Equal(["now", "drawn"], steps);
        stage.Run(seconds: 0.4f);
        Assert.Equal(2, steps.Count);
        // Together 0.6 seconds, past the 0.5 it waits for. The 0.4 before were not enough.
        stage.Run(seconds: 0.2f);
        Assert.Equal("later", steps[^1]);
    }

    [Fact]
    public void A_request_that_fails_ends_its_own_routine_only()
    {
        var owner = new Node("owner").AddComponent<Diary>();
        var timesTold = 0;
        var waiting = owner.StartRoutine(WaitFor(new Broken()), onFailure: () => timesTold++);
        // Has the same owner as the failing one and must still go on.
        owner.StartRoutine(Steps());
        stage.Run(frames: 1);
        Assert.Equal(["now", "drawn"], steps);
        Assert.Equal((false, 1), (waiting.IsRunning, timesTold));
        // The exception's text has a line break, which must not get into the message.
        Assert.DoesNotContain('\n', Assert.Single(stage.Logged).Message);

        static IEnumerator<Wait> WaitFor(IRequest request)
        {
            yield return Wait.Until(request);
        }
    }

    sealed class Broken : IRequest
    {
        public bool IsDone => throw new InvalidOperationException("Ouch.\nThat hurt.");
    }

    [Fact]
    public void It_stops_for_good_when_its_owner_is_hidden()
    {
        var owner = new Node("owner").AddComponent<Diary>();
        var routine = owner.StartRoutine(Steps());
        stage.Run(frames: 1);
        // Back long before the next step is due.
        owner.Node.Active = false;
        owner.Node.Active = true;
        // Far more than the 0.5 seconds left to wait, so a routine that had merely been paused
        // would show here.
        stage.Run(seconds: 2);
        Assert.Equal(["now", "drawn"], steps);
        Assert.False(routine.IsRunning);
    }
}

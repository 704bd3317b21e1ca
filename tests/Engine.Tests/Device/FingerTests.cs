/*
 * Presses, moves and releases simulated fingers on a TestStage and checks what a small draggable
 * component makes of them. The stage's calls set up touches, and running a frame lets each Toy
 * read them from Touches in its Tick. A Toy claims the finger that begins on it and follows only
 * that one until it is lifted.
 */
namespace Brambletown.Engine.Tests;

/// <summary>What a test can do with fingers, from the touch to the thing that answers.</summary>
public class FingerTests : IDisposable
{
    readonly TestStage stage = new();

    /// <summary>
    /// Toy turns touches into world points through Camera.Main, so there must be a camera before
    /// any frame runs.
    /// </summary>
    public FingerTests() => new Node("Camera").AddComponent<Camera>();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Five_fingers_drag_five_things_at_once()
    {
        // The toys stand at x = -4, -2, 0, 2 and 4, too far apart for one finger to claim a
        // neighbour.
        var toys = Enumerable.Range(0, 5).Select(i => NewToy(i * 2 - 4)).ToArray();
        for (var i = 0; i < 5; i++) stage.Press(toys[i].Node, i);
        // A frame has to pass here so that the toys see the touches begin before they move.
        stage.Run(1);
        // Finger i goes up by i, so a toy that followed a wrong finger would end at a wrong
        // height.
        for (var i = 0; i < 5; i++) stage.Move(toys[i].Node.Position.XY + new Vector2(0, i), i);
        stage.Run(1);
        for (var i = 0; i < 5; i++) stage.Release(i);
        stage.Run(2);
        Assert.Equal([0, 1, 2, 3, 4], toys.Select(toy => MathF.Round(toy.Node.Position.Y, 3)));
    }

    [Fact]
    public void A_drag_takes_a_thing_along_and_a_tap_is_a_quick_press()
    {
        var toy = NewToy(1);
        stage.Drag(toy.Node, new Vector2(-3, 2));
        Assert.Equal((-3, 2), (MathF.Round(toy.Node.Position.X, 3), MathF.Round(toy.Node.Position.Y, 3)));
        stage.Tap(toy.Node);
        Assert.InRange(toy.HeldFor, 0.04f, 0.0999f);
    }

    static Toy NewToy(float x)
    {
        var node = new Node("Toy") { LocalPosition = new(x, 0, 0) };
        // Hits.At looks for colliders; without one the toy couldn't be touched.
        node.AddComponent<BoxCollider>();
        return node.AddComponent<Toy>();
    }

    sealed class Toy : Component
    {
        /// <summary>
        /// -1 while no finger holds the toy.
        /// </summary>
        int finger = -1;

        public float HeldFor { get; private set; }

        public override void Tick()
        {
            foreach (var touch in Touches.All)
            {
                var point = Camera.Main!.ScreenToWorld(touch.Position).XY;
                if (touch.Phase == TouchPhase.Began && Hits.At(point, Layers.All)?.Node == Node) finger = touch.Finger;
                // Where the finger is matters only when it begins; afterwards its number decides,
                // so a fast drag can't lose the toy.
                if (touch.Finger != finger) continue;
                Node.Position = new(point);
                if (!touch.IsOver) continue;
                (finger, HeldFor) = (-1, touch.HeldFor);
            }
        }
    }
}

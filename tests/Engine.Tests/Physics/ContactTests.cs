/*
 * Tests which colliders tell each other of meeting and parting, when and in what order. Thing
 * makes a node with a box, an Ear and, if asked, a body. A test moves or ends things, and
 * NextFrame runs one frame and returns what the Ears wrote down in it, as "a+b" for a meeting
 * heard by a and "a-b" for a parting. The list is static and shared by all Ears, so it is emptied
 * before each test and after each frame.
 */
namespace Brambletown.Engine.Tests;

public class ContactTests : IDisposable
{
    readonly TestStage stage = new();

    public ContactTests() => Ear.heard.Clear();

    public void Dispose() => stage.Dispose();

    /// <summary>Writes down whom its node, or its body, meets and leaves.</summary>
    public class Ear : Component
    {
        public static readonly List<string> heard = [];
        /// <summary>
        /// Runs after the meeting is written down, so the entry is there even if this throws.
        /// Partings don't call it.
        /// </summary>
        internal Action<Collider>? does;

        public override void OnContactEnter(Collider other)
        {
            heard.Add($"{Node}+{other.Node}");
            does?.Invoke(other);
        }

        public override void OnContactExit(Collider other) => heard.Add($"{Node}-{other.Node}");
    }

    [Fact]
    public void Both_sides_hear_once_of_a_meeting_and_once_of_a_parting()
    {
        var (cup, tap) = (Thing("cup", x: 5, isBody: true), Thing("tap", x: 0, isTrigger: true));
        Assert.Equal("", NextFrame());
        Move(cup, 0.5f);
        Assert.Equal("cup+tap tap+cup", NextFrame());
        Move(cup, 0.2f);
        Assert.Equal("", NextFrame());
        Move(cup, 5);
        Assert.Equal("cup-tap tap-cup", NextFrame());
        Move(tap, 4.5f);
        Assert.Equal("cup+tap tap+cup", NextFrame());
    }

    /// <summary>
    /// A pair needs at least one trigger and at least one body, on the same side or on different
    /// ones. Two bodies without a trigger don't meet, nor do two triggers without a body.
    /// </summary>
    [Theory]
    [InlineData(true, true, false, false, true)]
    [InlineData(true, false, false, true, true)]
    [InlineData(true, true, true, true, true)]
    [InlineData(false, true, false, true, false)]
    [InlineData(true, false, true, false, false)]
    public void It_takes_a_trigger_and_a_body(bool aIsTrigger, bool aIsBody, bool bIsTrigger, bool bIsBody, bool meet)
    {
        Thing("a", 0, aIsTrigger, aIsBody);
        Thing("b", 0, bIsTrigger, bIsBody).Node.Layer = 9;
        Assert.Equal(meet ? "a+b b+a" : "", NextFrame());
    }

    [Fact]
    public void Colliders_of_one_body_leave_each_other_alone_and_their_contacts_are_told_to_it()
    {
        var doll = new Node("doll");
        doll.AddComponent<Body>();
        doll.AddComponent<Ear>();
        Thing("hand", 0, isTrigger: true).Node.SetParent(doll);
        Thing("face", 0, isTrigger: true).Node.SetParent(doll);
        Assert.Equal("", NextFrame());
        var hat = Thing("hat", 0.9f, isBody: true);
        // Each collider's own node hears first, then the node of its body if that is another, then
        // the other side. The doll hears twice, once for each of its two colliders.
        Assert.Equal("hand+hat doll+hat hat+hand face+hat doll+hat hat+face", NextFrame());
        Assert.True(doll.GetComponent<Body>()!.IsTouching(hat));
        hat.Node.SetParent(doll);
        // The hat still has a body of its own, so being a child of the doll changes nothing. Once
        // that body is gone it belongs to the doll's, and colliders of one body have no contact.
        Assert.Equal("", NextFrame());
        hat.Node.GetComponent<Body>().Destroy();
        Assert.Equal("hand-hat doll-hat hat-hand face-hat doll-hat hat-face", NextFrame());
    }

    [Fact]
    public void Becoming_a_trigger_tells_everything_touched_afresh()
    {
        var (cup, table, slot) = (Thing("cup", 0, isBody: true), Thing("table", 0), Thing("slot", 0, isTrigger: true));
        Assert.Equal("cup+slot slot+cup", NextFrame());
        cup.IsTrigger = true;
        // The slot was touched already, yet it is left and met again. On the way back only the
        // table is parted from, and the slot hears nothing.
        Assert.Equal("cup-slot slot-cup cup+table table+cup cup+slot slot+cup", NextFrame());
        cup.IsTrigger = false;
        Assert.Equal("cup-table table-cup", NextFrame());
    }

    [Fact]
    public void An_end_is_told_in_the_next_frame_whatever_it_was()
    {
        var cup = Thing("cup", 0, isBody: true);
        var endings = new Action<Collider>[]
        {
            tap => tap.Enabled = false,
            tap => tap.Node.Active = false,
            tap => tap.Node.Destroy(),
            tap => tap.Node.DestroyNow(),
            tap => tap.Destroy(),
            tap => ((BoxCollider)tap).Size = new(0.1f, 0.1f),
        };
        foreach (var end in endings)
        {
            var tap = Thing("tap", 0.7f, isTrigger: true);
            NextFrame();
            end(tap);
            Assert.Empty(Ear.heard);
            // Only the start is compared, as a tap that has been destroyed may no longer hear its
            // own side.
            Assert.StartsWith("cup-tap", NextFrame());
            Assert.Equal("", NextFrame());
        }
    }

    [Fact]
    public void Switched_off_and_on_within_a_frame_is_no_news()
    {
        var (cup, _) = (Thing("cup", 0, isBody: true), Thing("tap", 0, isTrigger: true));
        NextFrame();
        cup.Enabled = false;
        // Hits.At notices at once that the cup is off, while contacts are compared only when a
        // frame runs.
        Assert.Null(Hits.At(new(-0.4f, 0), 3));
        cup.Enabled = true;
        Assert.Equal("", NextFrame());
    }

    [Fact]
    public void Whoever_hears_of_a_contact_may_end_others()
    {
        var (cup, tap, sink) = (Thing("cup", 0, isBody: true), Thing("tap", 0, isTrigger: true), Thing("sink", 0, isTrigger: true));
        cup.Node.GetComponent<Ear>()!.does = _ => sink.Node.DestroyNow();
        // The cup would have met the sink in this same frame, but hearing of the tap ended the
        // sink first, so neither of them is told.
        Assert.Equal("cup+tap tap+cup", NextFrame());
        cup.Node.GetComponent<Ear>()!.does = _ => throw new InvalidOperationException("spilt");
        Move(tap, 9);
        NextFrame();
        Move(tap, 0);
        // The cup's Ear throws here, and still the tap hears its side; the error ends up in the
        // log.
        Assert.Equal("cup+tap tap+cup", NextFrame());
        Assert.Contains(stage.Logged, line => line.Message.Contains("spilt"));
    }

    static BoxCollider Thing(string name, float x, bool isTrigger = false, bool isBody = false)
    {
        var node = new Node(name) { LocalPosition = new(x, 0, 0) };
        if (isBody) node.AddComponent<Body>();
        node.AddComponent<Ear>();
        return node.AddComponent<BoxCollider>(box => box.IsTrigger = isTrigger);
    }

    static void Move(Collider thing, float x) => thing.Node.Position = new(x, 0, 0);

    string NextFrame()
    {
        stage.Run(frames: 1);
        var heard = string.Join(' ', Ear.heard);
        Ear.heard.Clear();
        return heard;
    }
}

/*
 * Attaches four Rider children to a tray and lets one of them release others in the middle of a
 * walk. A Rider counts the calls of its hooks and can run an action when it is called or released.
 * The walks table pairs the name of a hook with the tray method that sets it off, and its keys are
 * the cases of the theory. The remaining tests cover releasing all children at once and the memory
 * used by a walk.
 */
namespace Brambletown.Game.Tests;

/// <summary>A child's hook may release its siblings while the parent is still calling them one by one.</summary>
public sealed class ChildListTests : IDisposable
{
    readonly TestPlace place = new();
    readonly BaseItem tray;
    readonly Rider[] riders;

    public ChildListTests()
    {
        tray = place.Add("traybench", x: 8);
        riders = [AddRider(), AddRider(), AddRider(), AddRider()];
    }

    public void Dispose() => place.Dispose();

    /// <summary>
    /// A new entry here becomes a test case by itself. The theory receives only the name and looks
    /// up the action with it.
    /// </summary>
    static readonly Dictionary<string, Action<BaseItem>> walks = new()
    {
        [nameof(BaseItem.OnParentDrag)] = tray => tray.CheckDrag(default, isInSBArea: false),
        [nameof(BaseItem.OnParentReleaseDrag)] = tray => tray.ReleaseDrag(null, needCheckColls: false),
        [nameof(BaseItem.OnParentAttchComplete)] = tray => tray.OnAttachItemComplete(updatePosition: true),
        [nameof(BaseItem.SetVisible)] = tray => tray.SetChildsVisible(false),
    };

    public static TheoryData<string> Hooks => [.. walks.Keys];

    [Theory, MemberData(nameof(Hooks))]
    public void Whoever_is_still_attached_is_called_once(string hook)
    {
        // Rider 1 releases riders 0, 1 and 2 during its own call. Rider 0 has had its turn and
        // rider 2 has not, so rider 2 is left out, while rider 3 must neither be skipped nor
        // called twice: 1, 1, 0, 1.
        riders[1].whenCalled = () =>
        {
            foreach (var rider in riders[..3]) rider.ReleaseFromParent();
        };
        walks[hook](tray);
        Assert.Equal([1, 1, 0, 1], riders.Select(rider => rider.calls));
    }

    [Fact]
    public void Releasing_all_survives_a_child_that_takes_the_others_along()
    {
        // Releasing rider 3 takes two more along, so the list can shrink by three in one step and
        // an index kept from before may lie past its end.
        riders[3].whenReleased = () =>
        {
            riders[1].ReleaseFromParent();
            riders[2].ReleaseFromParent();
        };
        tray.ReleaseAllAttachItems();
        Assert.Empty(tray.childItems);
    }

    [Fact]
    public void A_walk_allocates_nothing()
    {
        // The first walk takes the costs of first use, such as buffers, so that only a repeated
        // walk is measured. The counter covers this thread alone.
        tray.SetChildsVisible(true);
        var before = GC.GetAllocatedBytesForCurrentThread();
        tray.SetChildsVisible(true);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    Rider AddRider()
    {
        var rider = new Node("rider").AddComponent<Rider>();
        rider.Init(new() { itemData = new() });
        Assert.True(tray.AttachItem(rider, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        return rider;
    }

    /// <summary>
    /// The hooks don't call their base versions, so nothing but counting and the given action
    /// happens in them. A release isn't counted.
    /// </summary>
    sealed class Rider : BaseItem
    {
        public int calls;
        public Action? whenCalled, whenReleased;

        public override void OnParentDrag() => Count();

        public override void OnParentReleaseDrag() => Count();

        public override void OnParentAttchComplete(BaseItem parent, bool updatePosition) => Count();

        public override void SetVisible(bool val) => Count();

        public override void OnReleaseAttachItem(BaseItem oldParent) => whenReleased?.Invoke();

        void Count()
        {
            // Counting comes before the action, so a rider that releases itself is still counted.
            calls++;
            whenCalled?.Invoke();
        }
    }
}

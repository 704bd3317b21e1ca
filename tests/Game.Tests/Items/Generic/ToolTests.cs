/*
 * Tests tools that act when they are brought to something: keys, saws, a sword, cards and ribbons.
 * A tool is dragged to its target directly, or carried there in the hand of a person whom Visit
 * drags. Target stands at the other end and records what reaches it, in Calls or in IsDone. The
 * helpers MoveTo and Visit work on the drag that Hold has begun, so Hold has to come before any
 * move and Release after it.
 */
namespace Brambletown.Game.Tests;

public sealed class ToolTests : IDisposable
{
    readonly TestPlace place = new();

    /// <summary>
    /// This must precede the adding of any toolmark, which would otherwise not be built as a
    /// Target.
    /// </summary>
    public ToolTests() => place.Scene.SetBehaviour<Target>("toolmark");

    public void Dispose() => place.Dispose();

    /// <summary>Stands for a cupboard, a tree and a card reader.</summary>
    sealed class Target : BaseItem, IRemoteTarget, ICollAction, ICallBackAction
    {
        /// <summary>
        /// Holds remote signals and callback data in one list, in order of arrival, so a test can
        /// check both kinds and their order together.
        /// </summary>
        public readonly List<object?> Calls = [];
        public bool IsDone;

        public override void Init(ItemArchiveData data)
        {
            // The slot below is built from model and coll, so the base class has to go first.
            base.Init(data);
            var slot = new Node("Lock", model);
            // The lock covers the same area as the item's own collider, so a key held anywhere on
            // the item is at the lock.
            slot.AddComponent<BoxCollider>(box => (box.Offset, box.Size) = (coll!.Offset, coll.Size));
            ItemComponentTrigger.AddTo(slot, this, ItemComponentTrigger.Type.DoorLock);
        }

        public RemoteAnswer OnRemote(RemoteCall call)
        {
            Calls.Add(call.Signal);
            return RemoteAnswer.Done;
        }

        public void OnCallBack<T>(BaseItem item, T data) => Calls.Add(data);

        /// <summary>
        /// Once worked on, the target takes no further action until a test sets IsDone back to
        /// false.
        /// </summary>
        public bool CanColl() => !IsDone;

        public void OnCollAction(BaseItem item) => IsDone = true;
    }

    void MoveTo(float x, float y, float seconds)
    {
        place.Move(new Vector2(x, y));
        place.Run(seconds);
    }

    BaseItem AddHolderOf(BaseItem tool)
    {
        var person = place.Add("character7", x: 3);
        place.Give(tool, person.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == ItemComponentTrigger.Type.RightHand).Node);
        // Checked here because a tool that was not taken would leave the later drags with an empty
        // hand.
        Assert.Same(person, tool.parentItem);
        return person;
    }

    /// <summary>Drags somebody until what they hold is at a target, and back to where they stood.</summary>
    void Visit(BaseItem person, BaseItem tool, BaseItem target)
    {
        place.Hold(person, 4, 3);
        // The person is moved by the distance between the two centres. With the drag at (4, 3),
        // the target at (10, 2) and the tool at (5, 2.5), the goal is (9, 2.5). The tool is
        // measured after Hold, when the person has been picked up.
        var goal = person.dragPosition + target.coll!.Bounds.Center - tool.coll!.Bounds.Center;
        MoveTo(goal.X, goal.Y, 1.2f);
        place.Release();
        place.Run(1f);
        // Going back separates the tool from the target, so the next visit is a new encounter.
        place.Drop(person, 3, 1);
    }

    [Fact]
    public void The_key_works_its_own_lock_and_gets_its_shape_back()
    {
        var (target, key) = (place.Add<Target>("toolmark", x: 8), place.Add("barekey", x: 3));
        var size = key.coll!.Size;
        place.Hold(key, 8, 1.5f);
        // The signal comes through OnRemote and the true through OnCallBack, both while the key is
        // still held.
        Assert.Equal([Remote.Tool, true], target.Calls);
        Assert.True(key.coll.Size.Y < size.Y);
        place.Release();
        place.Run(2);
        Assert.Equal(size, key.coll.Size);
        place.Drop(place.Add("heartkey", x: 3), 8, 1.5f);
        // Still the two calls of the first key: the other one does not fit and sends nothing.
        Assert.Equal(2, target.Calls.Count);
    }

    [Fact]
    public void The_saw_cuts_the_nearer_tree_first_and_only_when_it_is_on_and_stays()
    {
        place.Add("toolmark", x: 8, y: 1.2f);
        place.Add("toolmark", x: 8.2f, y: 1);
        place.Add("baresaw", x: 3);
        place.Enter(TestPlace.BareRoom);
        // Sorted by height, the tree at y 1 comes first and counts as the nearer one.
        var trees = place.Scene.GetItemsById("toolmark").Cast<Target>().OrderBy(tree => tree.GetPosition().Y).ToList();
        var (near, far) = (trees[0], trees[1]);
        var saw = place.Scene.GetItemById("baresaw")!;
        place.Hold(saw, 8, 1.5f);
        MoveTo(8, 1.8f, 1);
        MoveTo(3, 1.5f, 0.5f);
        place.Release();
        place.Run(1f);
        // The saw has rested at the trees for a second, but switched off.
        Assert.False(near.IsDone);

        place.Tap(saw);
        Assert.Equal((1, true), (saw.GetSavedData().state, saw.audioPlayer != null));
        place.Hold(saw, 3, 3);
        // Three stays of 0.4 seconds make 1.2 in all, more than the single second that suffices
        // below. Time at a tree must therefore not add up over separate visits.
        for (var pass = 0; pass < 3; pass++)
        {
            MoveTo(8, 1.8f, 0.4f);
            MoveTo(3, 1.8f, 0.4f);
        }
        Assert.False(near.IsDone);
        MoveTo(8, 1.8f, 1);
        Assert.Equal((true, false), (near.IsDone, far.IsDone));
    }

    [Fact]
    public void A_saw_that_is_always_on_ignores_taps_and_works_in_a_hand_every_time()
    {
        var (tree, saw) = (place.Add<Target>("toolmark", x: 10, y: 2), place.Add<CollActionBItem>("runningsaw", x: 6));
        place.Tap(saw);
        place.Run(0.5f);
        var person = AddHolderOf(saw);
        for (var time = 0; time < 2; time++)
        {
            // Without this reset CanColl would refuse the second visit.
            tree.IsDone = false;
            Visit(person, saw, tree);
            Assert.True(tree.IsDone);
        }
    }

    [Fact]
    public void The_sword_clacks_on_a_shield_each_time_that_either_is_carried_to_the_other_but_not_when_tapped()
    {
        int Clacks() => place.TimesHeard("sound_knock") + place.TimesHeard("sound_toy_block");
        var (shield, sword) = (place.Add("theatreshield", x: 10, y: 2), place.Add("theatresword", x: 6));
        place.Tap(sword);
        place.Run(0.5f);
        var person = AddHolderOf(sword);
        // The tap and the taking in hand have made no clack.
        Assert.Equal(0, Clacks());
        Visit(person, sword, shield);
        var once = Clacks();
        Visit(person, sword, shield);
        var twice = Clacks();
        // Means at least one clack on the first visit and more after the second.
        Assert.InRange(once, 1, twice - 1);
        place.Drop(person, 6, 1);
        // Now the shield is the one that moves, while the sword rests in the hand of the person.
        place.Hold(shield, sword.coll!.Bounds.Center.X, sword.coll.Bounds.Center.Y);
        Assert.InRange(twice, 1, Clacks() - 1);
    }

    [Theory]
    [InlineData("powerstationticket", Remote.LiftRailCard)]
    [InlineData("powerstationliftcard", Remote.LiftParkCard)]
    [InlineData("pizzeriacard", Remote.OrderMachineCard)]
    public void A_card_tells_a_reader_its_kind_once(string card, Remote signal)
    {
        var reader = place.Add<Target>("toolmark", x: 8);
        // Makes the target pass for a card reader; the type is set before the card arrives.
        reader.itemData.scriptType = ItemScriptTypeConst.ORDER_MACHINE_EDC;
        place.Hold(place.Add(card, x: 3), 8, 1.3f);
        place.Run(1f);
        // The card stays at the reader for a second and still sends just one signal.
        Assert.Equal([signal], reader.Calls);
    }

    [Fact]
    public void The_ribbon_packs_itself_and_the_box()
    {
        var (box, ribbon) = (place.Add("giftbox", x: 8), place.Add("ribbon", x: 3));
        place.Drop(ribbon, 8, 1.3f);
        var parcel = Assert.Single(place.Scene.GetItemsById("toyshopparcel"));
        // The parcel holds both as children, the box before the ribbon.
        Assert.Equal([box, ribbon], parcel.childItems);
        Assert.Equal(BaseItem.AttachType.Pack, ribbon.attachType);
    }

    [Fact]
    public void A_ribbon_whose_parcel_cannot_be_made_falls()
    {
        place.Add("giftbox", x: 8, y: 3);
        var ribbon = place.Add("uselessribbon", x: 3);
        place.Drop(ribbon, 8, 3.1f);
        place.Run(2f);
        // Dropped at 3.1, the ribbon has come down by more than a unit and does not hang at the
        // box.
        Assert.True(ribbon.GetPosition().Y < 2.1f);
    }

    [Theory]
    [InlineData("musichousedrumstick")]
    [InlineData("fruitshopknife")]
    public void Nobody_reaches_for_a_tool_in_the_hand_of_somebody_else(string id)
    {
        var (owner, bystander, tool) = ((CharacterItem)place.Add("character7", x: 6), (CharacterItem)place.Add("character7", x: 10), place.Add(id, x: 3));
        owner.AttachItem(tool, DepthType.Front, BaseItem.AttachType.RightHandTake, updatePosition: true, attachTypeIndex: -1);
        // The way from the bystander's left hand to the tool. Moving the bystander by it from (10,
        // 1) puts that hand right on the tool, where it would reach for it if nobody held it.
        var way = ItemTouchPoint.MiddleOf(tool) - ItemTouchPoint.SlotOf(bystander, ItemComponentTrigger.Type.LeftHand)!.Bounds.Center;
        bystander.SetPosition(10 + way.X, 1 + way.Y);
        place.Run(seconds: 0.5f);
        Assert.Null(bystander.leftHand!.targetItem);
    }
}

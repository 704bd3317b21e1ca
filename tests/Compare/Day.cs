/*
 * Acts out a day in one place as a row of separate parts, and reports every move through note.
 * Play gives Begin a name and a method for each part; Begin enters a new TestPlace, fills the
 * shared fields, makes a Hand and runs the method. The methods pick their targets through All and
 * say how far a thing still has to go, while Hand lifts, aims, releases and judges. Comparison
 * later pairs moves by kind and name, so part names, the order of targets and the order of
 * repeated moves have to stay stable.
 */
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Compare;

/// <summary>What children do all day in a place. Each part of the day begins with the place as it is at the first visit.</summary>
sealed class Day(int mapId, Action<Move> note)
{
    /// <summary>Houses are empty until they are furnished.</summary>
    public const int FirstHouse = 10001;

    /// <summary>What people are given, into which slot, and how far from its middle.</summary>
    static readonly (string Kind, string Thing, Slot Slot, Vector2 Beside)[] gifts =
    [
        ("feed", "apple", Slot.Mouth, default), ("feed", "apple", Slot.Mouth, new(0, -0.3f)), ("feed", "croissant", Slot.Mouth, new(0.3f, 0.05f)),
        ("hand", "cup", Slot.LeftHand, default), ("hand", "cup", Slot.RightHand, default), ("hand", "teddy", Slot.LeftHand, default),
        ("hat", "circusplumehat", Slot.Head, default),
    ];

    /// <summary>
    /// Begin sets these anew for each part and disposes of the place at its end, so no item may be
    /// kept from one part to the next.
    /// </summary>
    TestPlace place = null!;
    Hand hand = null!;
    float left, right;
    CharacterItem child = null!, adult = null!, other = null!;

    public void Play()
    {
        Begin("at home", () => People().Take(12).ToList().ForEach(Give));
        Begin("in company", GiveInCompany);
        Begin("seats", TakeSeats);
        Begin("seated", GiveToSitters);
        Begin("boards", () => PutOntoBoards(null));
        Begin("boards behind somebody", () => PutOntoBoards(-0.3f));
        Begin("boards before somebody", () => PutOntoBoards(0.4f));
        Begin("goods", PutGoodsOntoTills);
        Begin("back", LiftAndLetGo);
        Begin("behind tables", StandBehindTables);
        Begin("meals", ServeMeals);
    }

    /// <summary>
    /// A part that throws is reported and ended, but the moves it has noted stay and the next part
    /// still runs.
    /// </summary>
    void Begin(string part, Action play)
    {
        using var entered = place = new(mapId);
        try
        {
            place.Run(0.5f);
            // View follows the camera, so each edge is read right after the camera was moved to
            // its end of the map.
            CameraManager.Instance.SetPositionX(0);
            left = Camera.Main!.View.Min.X + 0.5f;
            CameraManager.Instance.SetPositionX(place.Scene.GetMapBorder());
            right = Camera.Main.View.Max.X - 1.5f;
            // Sorted by id, so that the same three people are chosen in each part. A place with no
            // child or fewer than two adults in its drawers throws here, and the part ends.
            var drawer = place.Scene.GetAllItem().OfType<CharacterItem>().Where(person => person.InStorageBox())
                .OrderBy(person => person.itemData.id, StringComparer.Ordinal).ToLookup(person => person.IsChild());
            (child, adult, other) = (drawer[true].First(), drawer[false].First(), drawer[false].ElementAt(1));
            // Hand names the items that exist now. Furniture comes later, through this same Hand,
            // and goes by its bare id.
            hand = new(place, part, note);
            if (mapId >= FirstHouse) Furnish();
            play();
        }
        catch (Exception problem)
        {
            Console.Error.WriteLine($"Place {mapId}, {part}: {problem}");
        }
    }

    /// <summary>
    /// The last digit of the place chooses the pack: 10001 takes rows that begin with "pack1". A
    /// row without canPlaceTypes passes the test for GROUND.
    /// </summary>
    void Furnish()
    {
        // Another pack of decorations for each.
        var furniture = SceneModel.Instance.GetItemData().Where(row => row.diyType != 0 && row.id.StartsWith($"pack{mapId % 10}", StringComparison.Ordinal)
            && (row.canSit || row.lieType != 0 || row.canPlaceTypes != null) && row.canPlaceTypes?.Contains((short)PlaceTypeConst.GROUND) != true);
        // One piece for every 2.6 units, at most 12: a width of 20 gives 7 pieces, from left + 2
        // to left + 17.6.
        foreach (var (i, row) in furniture.Take(Math.Min(12, (int)((right - left) / 2.6f))).Index()) hand.Furnish(row.id, new(left + 2 + 2.6f * i, 1.5f));
        place.Run(1f);
    }

    /// <summary>
    /// A list made once, in the order of the names, so that Take picks the same items each time.
    /// Items can be destroyed while a caller walks through it.
    /// </summary>
    List<BaseItem> All(Func<BaseItem, bool> isWanted) =>
    [
        .. place.Scene.GetAllItem().Where(item => item.GetLayer() == GameConst.LAYER_SCENE && !item.InStorageBox() && item.Node.IsShown && !item.IsGround()
            && item.coll != null && item.GetPosition() is { Y: > -1 and < 10 } at && at.X > left && at.X < right && isWanted(item))
            .OrderBy(hand.NameOf, StringComparer.Ordinal),
    ];

    List<BaseItem> People() => All(item => item.IsCharacter());

    List<BaseItem> Boards() => All(item => !item.IsCharacter() && item.itemData.canPlaceTypes != null && !item.IsScriptType(ItemScriptTypeConst.WATER));

    /// <summary>What can be carried there and isn't on the ground.</summary>
    List<string> Goods(Func<BaseItem, bool> isWanted) =>
    [
        .. All(item => item.CanDrag() && !item.IsCharacter() && item.parentItem != null && !item.ParentIsGround() && isWanted(item))
            .Select(item => item.itemData.id).Distinct(),
    ];

    static Vector2? At(BaseItem person, Slot slot) => ItemTouchPoint.SlotOf(person, slot)?.Bounds.Center;

    void Give(BaseItem person)
    {
        // Two gifts of the same kind and thing differ only by the number Hand adds, as in "(2)",
        // so their order here decides which moves are compared.
        foreach (var (kind, thing, slot, beside) in gifts)
            if (At(person, slot) != null)
                hand.Bring(thing, kind, person, item => At(person, slot) + beside - ItemTouchPoint.MiddleOf(item) ?? Vector2.Zero);
    }

    /// <summary>Others have come to stand close to them.</summary>
    void GiveInCompany()
    {
        foreach (var person in People().Take(8))
        {
            var middle = ItemTouchPoint.MiddleOf(person);
            // The company has to stand before Give begins. Hand keeps both among what was brought,
            // so the steps noted for each gift include their coming.
            hand.Take(child, "stand", person, () => middle + new Vector2(0.7f, -0.2f) - ItemTouchPoint.MiddleOf(child));
            hand.Take(adult, "stand", person, () => middle + new Vector2(-0.8f, 0.2f) - ItemTouchPoint.MiddleOf(adult));
            Give(person);
            hand.Remove(child);
            hand.Remove(adult);
        }
    }

    /// <summary>Whatever people sit, lie, ride or bathe in: one by one, close together, and beside each other where it is wide enough.</summary>
    void TakeSeats()
    {
        foreach (var seat in All(item => !item.IsCharacter() && (item.itemData.canSit || item.itemData.lieType != 0
            || item.IsScriptType(ItemScriptTypeConst.WATER) || item is TransferItem || item.CanPlaceCharacter())).Take(40))
        {
            Sit(seat, 0, child);
            Sit(seat, 0, adult);
            Sit(seat, 0.25f, adult, child, other);
            // A third of the width, at most 1.6: a seat 4.5 wide sets people 1.5 apart. An earlier
            // turn may have destroyed the seat, so that is asked before its width is read.
            if (!seat.isDestroy && seat.coll!.Bounds.Size.X is > 2 and < 14 and var width) Sit(seat, MathF.Min(width / 3, 1.6f), adult, child, other);
        }
    }

    void Sit(BaseItem seat, float apart, params CharacterItem[] people)
    {
        // The first goes to the left, the second to the middle, the third to the right: 0.25 apart
        // gives -0.25, 0 and 0.25. All are seated before anybody is removed.
        foreach (var (i, person) in people.Index()) hand.Take(person, "seat", seat, () => ItemTouchPoint.WayOnto(person, seat) + new Vector2(apart * (i - 1), 0));
        foreach (var person in people) hand.Remove(person);
    }

    void GiveToSitters()
    {
        foreach (var (i, seat) in All(item => item.itemData.canSit && !item.IsCharacter()).Take(14).Index())
        {
            var person = i % 2 == 0 ? child : adult;
            hand.Take(person, "seat", seat, () => ItemTouchPoint.WayOnto(person, seat));
            // Only somebody who really sits is given things; whoever ended up otherwise just goes
            // back to the drawer.
            if (person.attachType == BaseItem.AttachType.Sit) Give(person);
            hand.Remove(person);
        }
    }

    /// <param name="behind">How far behind the board's foot somebody stands, or before it; null for nobody.</param>
    void PutOntoBoards(float? behind)
    {
        foreach (var board in Boards().Take(behind == null ? 60 : 25))
        {
            if (board.isDestroy) continue;
            var (middle, width) = (ItemTouchPoint.MiddleOf(board), board.coll!.Bounds.Size.X);
            // The way is added to the board's own Y: 0.4 puts the adult above it, -0.3 below it.
            if (behind is { } way) hand.Take(adult, "stand", board, () => new Vector2(middle.X, board.GetPosition().Y + way) - adult.GetPosition().XY);
            // The second figure is a share of the width: on a board 2 wide, -0.3f means 0.6 to the
            // left. Bring takes each thing away again before the next one comes.
            foreach (var (id, aside) in ((string, float)[])[("rubberduck", 0), ("rubberduck", -0.3f), ("cup", 0.3f), ("teddy", 0)])
                hand.Bring(id, "put", board, item => ItemTouchPoint.WayOnto(item, board) + new Vector2(aside * width, 0.1f));
            if (behind != null) hand.Remove(adult);
        }
    }

    void PutGoodsOntoTills()
    {
        string[] words = ["counter", "till", "checkout", "scale", "bar"];
        // Gathered once, before anything is moved, so each till gets the same goods: at most 6
        // times 24 moves.
        var goods = Goods(_ => true);
        foreach (var till in Boards().Where(board => words.Any(board.itemData.id.Contains)).Take(6))
            foreach (var id in goods.Take(24)) hand.Bring(id, "put", till, item => ItemTouchPoint.WayOnto(item, till) + new Vector2(0, 0.1f));
    }

    /// <summary>Whoever is at home there is lifted, and let go where they were.</summary>
    void LiftAndLetGo()
    {
        foreach (var person in People().Where(person => person.parentItem == null || person.ParentIsGround()).Take(20))
        {
            var home = person.GetPosition().XY;
            // The person is also the goal, so Hand notes a drag without an add. It has worked if
            // they stay close to where they were let go. Nobody is removed, so the steps of later
            // people include the earlier lifts.
            hand.Take(person, "return", person, () => home - person.GetPosition().XY);
        }
    }

    /// <summary>As diners and sellers stand there.</summary>
    void StandBehindTables()
    {
        foreach (var table in Boards().Where(item => (item.parentItem == null || item.ParentIsGround()) && item.itemData is { canSit: false, lieType: 0 }
            && item.coll!.Bounds.Size is { X: > 1.2f and < 6, Y: > 0.9f and < 2.1f }).Take(20))
            foreach (var above in (float[])[0.15f, 0.3f, 0.45f])
                foreach (var person in (CharacterItem[])[child, adult])
                {
                    // With "return" it counts whether the person stays where they were let go, not
                    // whether the table holds them. The three heights share one name and are told
                    // apart by their number.
                    hand.Take(person, "return", table, () => new Vector2(ItemTouchPoint.MiddleOf(table).X, table.GetPosition().Y + above) - person.GetPosition().XY);
                    hand.Remove(person);
                }
    }

    /// <summary>Food, and a cup, is put onto the board before somebody's mouth, from a little above.</summary>
    void ServeMeals()
    {
        var foods = Goods(item => item.CanEat());
        foreach (var board in Boards().Where(item => !item.CanDrag() && item.coll!.Bounds.Size.X > 1))
        {
            var box = board.coll!.Bounds;
            // The mouth must lie between the sides of the board and from 0.3 below its top to 1.2
            // above: a top at 2 allows 1.7 to 3.2. Somebody without a mouth slot gives null, which
            // fails each comparison.
            var mouth = People().Where(person => person.Node.Depth > board.Node.Depth).Select(person => At(person, Slot.Mouth))
                .FirstOrDefault(mouth => mouth?.X > box.Min.X && mouth?.X < box.Max.X && mouth?.Y > box.Max.Y - 0.3f && mouth?.Y < box.Max.Y + 1.2f);
            if (mouth == null) continue;
            foreach (var id in foods.Take(10).Append("cup"))
                foreach (var above in (float[])[0, 0.1f, 0.25f])
                    hand.Bring(id, "put", board, item => new Vector2(mouth.Value.X - item.GetPosition().X, ItemTouchPoint.WayOnto(item, board).Y + above));
        }
    }
}

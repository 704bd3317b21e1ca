namespace Brambletown.Compare;

/// <summary>Lifts things and people, takes them along, lets them go and notes what comes of it.</summary>
sealed class Hand(TestPlace place, string part, Action<Move> note)
{
    /// <summary>A playtest's window, in pixels.</summary>
    const float PaperWidth = 1280, PaperHeight = 720;

    /// <summary>In frames: whoever has got food chews.</summary>
    const int ChewTime = 50, PauseTime = 12;

    readonly Dictionary<BaseItem, string> names = place.Scene.GetAllItem().GroupBy(item => item.itemData.id)
        .SelectMany(alike => alike.Select((item, i) => (item, Name: i == 0 ? alike.Key : $"{alike.Key}:{i + 1}"))).ToDictionary(one => one.item, one => one.Name);

    /// <summary>Who and what was brought and is still there, with the steps that brought it.</summary>
    readonly Dictionary<BaseItem, string> brought = [];

    readonly Dictionary<string, int> times = [];
    Vector2 finger;

    /// <summary>As a playtest calls it.</summary>
    public string NameOf(BaseItem item) => names.GetValueOrDefault(item, item.itemData.id);

    /// <summary>Puts up something new that stays.</summary>
    public void Furnish(string id, Vector2 at)
    {
        CameraManager.Instance.SetPositionX(at.X);
        place.Run(1);
        brought[place.Add(id, at.X, at.Y)] = $"{View}\nadd {id} {PixelOf(at)}";
    }

    /// <param name="kind">What is meant to happen.</param>
    /// <param name="goal">Who or what is meant to get it.</param>
    /// <param name="way">How far it still has to go.</param>
    public void Take(BaseItem item, string kind, BaseItem goal, Func<Vector2> way)
    {
        if (goal.isDestroy || !Lift(item, ItemTouchPoint.MiddleOf(goal).X)) return;
        Aim(item, way);
        var (from, state) = (item.GetPosition().XY, item.archiveData.state);
        brought[item] = StepsOf(item, isNew: item != goal);
        place.Release();
        place.Run(20);
        for (var (i, was) = (0, Vector2.Zero); i < 11 && !item.isDestroy && Vector2.Distance(was, item.GetPosition().XY) > 0.001f; i++)
        {
            was = item.GetPosition().XY;
            place.Run(6);
        }
        var (at, isEaten) = (item.GetPosition().XY, item.isDestroy || kind == "feed" && item.archiveData.state != state);
        var hasWorked = kind switch
        {
            _ when isEaten => true,
            "stand" => true,
            "return" => Math.Abs(at.X - from.X) < 0.2f && Math.Abs(at.Y - from.Y) < 0.1f,
            "hand" => item.parentItem == goal && item.attachType is BaseItem.AttachType.LeftHandTake or BaseItem.AttachType.RightHandTake,
            _ => item.parentItem == goal && kind != "feed",
        };
        var (seen, cover) = isEaten ? (1, null) : Eyes.See(item);
        if (!isEaten && ItemTouchPoint.Of(item) == null) (seen, cover) = (0, cover ?? "something that takes the finger");
        var name = $"{NameOf(item)} to {NameOf(goal)}";
        var time = times[kind + name] = times.GetValueOrDefault(kind + name) + 1;
        var end = isEaten ? "gone" : item.parentItem == null ? "ground" : $"{NameOf(item.parentItem)}/{item.attachType}";
        note(new($"{part}: {kind}", time == 1 ? name : $"{name} ({time})", end, hasWorked, seen, cover, at.X, at.Y, Math.Abs(at.X - from.X),
            string.Join('\n', brought.Values)));
    }

    /// <summary>The same with something new, which is taken away again.</summary>
    public void Bring(string id, string kind, BaseItem goal, Func<BaseItem, Vector2> way)
    {
        if (goal.isDestroy) return;
        var item = place.Add(id, ItemTouchPoint.MiddleOf(goal).X, 5);
        Take(item, kind, goal, () => way(item));
        var isFood = item.CanEat();
        Remove(item);
        place.Run(isFood ? ChewTime : PauseTime);
    }

    /// <summary>People go back into their drawers.</summary>
    public void Remove(BaseItem item)
    {
        brought.Remove(item);
        if (item.isDestroy) return;
        item.ReleaseFromParent();
        if (item.IsCharacter()) place.Scene.AttachItemToLayer(item, GameConst.LAYER_STORAGE_BOX);
        else item.RemoveSelf();
        place.Run(2);
    }

    /// <summary>From the air before everything else, where nothing covers it.</summary>
    bool Lift(BaseItem item, float x)
    {
        CameraManager.Instance.SetPositionX(x);
        place.Run(1);
        if (item.InStorageBox()) place.Scene.AttachItemToLayer(item, GameConst.LAYER_SCENE);
        for (var y = 5; y < 8 && !item.isDestroy; y++)
        {
            var view = Camera.Main!.View;
            item.ReleaseFromParent();
            item.StopMoveAnim();
            item.SetPosition(Math.Clamp(x, view.Min.X + 1.5f, view.Max.X - 1.5f), y, ZAxisConst.STORAGE_BOX_Z / 2);
            place.Run(1);
            place.Press(finger = ItemTouchPoint.MiddleOf(item));
            place.Run(2);
            place.Move(finger += new Vector2(0.1f, 0.2f));
            place.Run(2);
            if (item.isDrag) return true;
            place.Release();
        }
        return false;
    }

    /// <summary>A lifted item shifts under the finger, and near the edge the view glides.</summary>
    void Aim(BaseItem item, Func<Vector2> way)
    {
        for (var (i, more) = (0, way()); i < 5 && item.isDrag && (i == 0 || more.Length() > 0.03f); i++, more = way())
        {
            finger += more;
            finger.Y = Math.Clamp(finger.Y, 0.1f, 10);
            place.Move(finger);
            place.Run(i == 0 ? 30 : 15);
        }
    }

    string StepsOf(BaseItem item, bool isNew)
    {
        var id = item.itemData.id;
        // A playtest adds a double of whoever came from a drawer.
        var number = place.Scene.GetItemsById(id).IndexOf(item) + (isNew && item.IsCharacter() ? 2 : 1);
        return $"{View}\n{(isNew ? $"add {id} 640 150\n" : "")}drag {id}:{number} to {PixelOf(finger)}";
    }

    static string View => $"view {Camera.Main!.View.Center.X * 100:0}";

    static string PixelOf(Vector2 point)
    {
        var view = Camera.Main!.View;
        var at = (point - view.Min) / view.Size * new Vector2(PaperWidth, PaperHeight);
        return $"{at.X:0} {PaperHeight - at.Y:0}";
    }
}

using SkiaSharp;

namespace Brambletown.Playtests;

/// <summary>The steps "watch", "shot" and "film": pictures for the sheet, cropped around the items that are watched.</summary>
sealed class Photographer(Sheet sheet)
{
    /// <summary>In units: no picture shows less, and so much is left around what is watched.</summary>
    const float SmallestSide = 1.4f, Margin = 0.25f;

    /// <summary>A film looks so often, most of the time early on, and keeps so many of the moments that differ.</summary>
    const int Looks = 12, Moments = 4;

    static readonly string[] savedMembers = ["state", "intParam1", "intParam2", "floatParam1", "floatParam2", "stringParam"];

    string[] watched = [];
    HashSet<BaseItem> known = [];
    int knownPlace;

    /// <summary>Without names, pictures show the whole window.</summary>
    public void Watch(string[] names) => watched = names;

    /// <summary>What appears after this call is new, and belongs into the picture.</summary>
    public void NoteItems() => (known, knownPlace) = ([.. Scene.Instance.GetAllItem()], Scene.Instance.GetMapId());

    public void Shoot(QuickGame game, string caption) => sheet.Add(game.Photograph(FindArea(0), Sheet.Side, Sheet.Side), caption, Describe(game));

    /// <summary>Lets time pass, and keeps several moments of what moves. The last one is where it ends.</summary>
    public void Film(QuickGame game, double seconds, string caption)
    {
        // The frame stands still, or nobody could tell what moves in it.
        var area = FindArea(Margin);
        var moments = new List<(SKBitmap Picture, double Time)>();
        var time = 0.0;
        for (var look = 1; look <= Looks; look++)
        {
            var next = Math.Max(seconds * look * look / (Looks * Looks), time + TestStage.Frame);
            game.Wait(next - time);
            time = next;
            if (FindArea(0) is { } now && area is { } frame && !frame.Contains(now.Center)) area = Square(frame.Join(now));
            var picture = game.Photograph(area, Sheet.Side, Sheet.Side);
            if (moments.Count > 0 && picture.GetPixelSpan().SequenceEqual(moments[^1].Picture.GetPixelSpan())) picture.Dispose();
            else moments.Add((picture, time));
        }
        var kept = Math.Min(Moments, moments.Count);
        for (var i = 1; i <= kept; i++)
        {
            var (picture, at) = moments[i * moments.Count / kept - 1];
            sheet.Add(picture, kept == 1 ? $"{caption}, then still" : $"{caption} +{at:0.00} s", i == kept ? Describe(game) : "");
        }
    }

    IEnumerable<Target> Watched => watched.Select(Target.Find).OfType<Target>();

    IEnumerable<BaseItem> NewItems => Scene.Instance.GetAllItem().Where(item => !known.Contains(item) && item.Node.IsShown && !item.InStorageBox());

    Rect? FindArea(float room)
    {
        // After a ride everything is new.
        if (Scene.Instance.GetMapId() != knownPlace) NoteItems();
        var items = Watched.Where(target => target.IsWholeItem).Select(target => target.Item!).Concat(NewItems);
        var parts = Watched.Where(target => !target.IsWholeItem).Select(target => Rect.Around(target.Middle, Vector2.Zero));
        var all = items.SelectMany(item => item.Node.GetComponentsInTree<BaseItem>()).Where(item => item.Node.IsShown)
            .Select(ItemTouchPoint.BoundsOf).Concat(parts).ToList();
        if (watched.Length == 0 || all.Count == 0) return null;
        var around = all.Aggregate((joined, one) => joined.Join(one));
        return Square(Rect.Around(around.Center, around.Size + new Vector2(2 * (Margin + room))));
    }

    /// <summary>Below the place there is nothing to see.</summary>
    static Rect Square(Rect area)
    {
        var side = MathF.Max(SmallestSide, MathF.Max(area.Size.X, area.Size.Y));
        return Rect.Around(area.Center with { Y = MathF.Max(area.Center.Y, side / 2) }, new(side));
    }

    /// <summary>The parent and saved state of the first item that is watched, what is new, and what was heard since the last picture.</summary>
    string Describe(QuickGame game)
    {
        var notes = new List<string>();
        if (watched.Length > 0 && Target.Find(watched[0]) == null) notes.Add($"{watched[0]} is gone");
        else if (Watched.FirstOrDefault()?.Item is { } item)
        {
            if (item.parentItem is { } parent) notes.Add($"on {Target.NameOf(parent)} ({item.attachType})");
            var saved = item.GetSavedData();
            foreach (var member in item.IsCharacter() ? [] : savedMembers)
                if ($"{typeof(ItemArchiveData).GetField(member)!.GetValue(saved)}" is not ("" or "0") and var value) notes.Add($"{member} {value}");
        }
        notes.AddRange(NewItems.Select(made => $"new: {made.itemData.id}").Distinct());
        notes.AddRange(game.Heard.Where(sound => sound != AudioConst.DRAG).Distinct());
        game.Heard.Clear();
        return string.Join(", ", notes);
    }
}

using System.Reflection;
using System.Text.RegularExpressions;
using Brambletown.Game;
using Brambletown.TestKit;
using static Brambletown.Game.ItemScriptTypeConst;

namespace Brambletown.Bench;

// Two hundred things with the behaviours of Items/Generic: of every class at least one.
sealed partial class Places
{
    const int GenericThings = 200;

    /// <summary>Frames of half a minute: longer than the rounds of what plays by itself now and then.</summary>
    const int LongWhile = 1800;

    static readonly int[] restlessTypes =
    [
        FLOAT_ITEM, HORIZONTAL_LOOP, LOOP_LOCAL_MOVE_A, RANDOM_FLOAT, UP_DOWN_ANIM, DYNAMIC_ADD_SWING, EFFECT, PARTICLE_NUM, STOP_ANIM_DIY_MODEL,
        MULTIPLE_ANIM, RANDOM_ANIM, PLAY_SPINE_ITEM, PLAY_SPINE_B, CLICK_PLAY_SPINE_D, CLICK_PLAY_SPINE_E, CLICK_PLAY_SPINE_I, SPINE_A,
    ];

    /// <summary>Milliseconds of a step in the full home, while nobody touches them.</summary>
    public static double GenericAtRest()
    {
        using var full = NewFull(AddGeneric);
        return full.MeasureSteps();
    }

    public static double GenericGarbage()
    {
        using var full = NewFull(AddGeneric);
        full.place.Host.Drawing.PaintsOnlyPictures = true;
        // By then each has played all its rounds, and the pools of the effects are full.
        full.place.Run(seconds: 120f);
        // A pool may still grow once, by chance. Garbage comes back, and so it is in both half minutes.
        return Math.Min(Measure(), Measure());

        double Measure() => Frames.MeasureGarbage(_ => full.place.Run(frames: 1), LongWhile);
    }

    /// <summary>How many frames paint anything in the bare room, with those in view that wait for a finger.</summary>
    public static double GenericPainted()
    {
        using var bare = new Places(TestPlace.BareRoom);
        foreach (var row in GenericRows().Where(row => !MovesByItself(row)).Take(GenericThings)) bare.AddInView(row.id);
        bare.Settle(TestPlace.BareRoom);
        return bare.CountPaintedFrames(LongWhile);
    }

    /// <summary>The same with all kinds at the far end of the room, just after each was tapped.</summary>
    public static double GenericPaintedOutOfView()
    {
        using var bare = new Places(TestPlace.BareRoom);
        var scene = bare.place.Scene;
        // Pigeons cross the whole room, wherever their item is.
        foreach (var row in GenericRows().Where(row => row.scriptType != HORIZONTAL_LOOP).Take(GenericThings))
            bare.place.Add(row.id, scene.GetMapBorder() - 0.5f);
        bare.Settle(TestPlace.BareRoom);
        foreach (var item in scene.GetAllItem().ToList().Where(item => !item.isDestroy)) item.QuicklyTouch(null);
        return bare.CountPaintedFrames(LongWhile);
    }

    /// <summary>By its behaviour, because it is on at first, or by something alive in its drawing.</summary>
    static bool MovesByItself(ItemData row) =>
        row.state != 0 || restlessTypes.Contains(row.scriptType)
        || Directory.GetFiles("content/items", row.id + ".svg", SearchOption.AllDirectories).Any(file => Alive().IsMatch(File.ReadAllText(file)));

    [GeneratedRegex("""data-add=.\w+Object|StartAnimation|"isPlaying": true""")]
    private static partial Regex Alive();

    static void AddGeneric(Places to)
    {
        foreach (var row in GenericRows().Take(GenericThings)) to.Add(row.id);
    }

    /// <summary>The first row of each class, then the second ones, and so on. Only the folder says which classes these are.</summary>
    static IEnumerable<ItemData> GenericRows()
    {
        var names = Directory.GetFiles("src/Game/Items/Generic", "*.cs", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension).ToHashSet();
        var scriptTypes = typeof(BaseItem).Assembly.GetTypes().Where(type => names.Contains(type.Name))
            .SelectMany(type => type.GetCustomAttributes<ScriptTypeAttribute>(inherit: false)).Select(mark => mark.ScriptType).ToHashSet();
        var real = Directory.GetFiles("content/items", "*.json", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension).ToHashSet();
        return SceneModel.Instance.GetItemData().Where(row => scriptTypes.Contains(row.scriptType) && real.Contains(row.id))
            .OrderBy(row => row.id, StringComparer.Ordinal).GroupBy(row => row.scriptType).SelectMany(rows => rows.Index())
            .OrderBy(row => row.Index).Select(row => row.Item);
    }
}

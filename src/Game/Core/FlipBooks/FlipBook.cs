namespace Brambletown.Game;

/// <summary>What the flip-books of the scene and of the screens have in common.</summary>
static class FlipBook
{
    /// <summary>How many whole frames have gathered; none when a frame takes no time.</summary>
    public static int StepsIn(float time, float interval) => interval > 0 ? (int)MathF.Floor(time / interval) : 0;

    /// <summary>False when there is no such place in the list; an empty place is a frame without a picture.</summary>
    public static bool FrameOf(AtlasData? assets, int index, out Sprite? frame)
    {
        frame = null;
        if (assets?.sprites is not { } sprites || index < 0 || index >= sprites.Count) return false;
        frame = sprites[index];
        return true;
    }
}

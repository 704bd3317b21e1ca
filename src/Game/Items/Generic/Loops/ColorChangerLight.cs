namespace Brambletown.Game;

/// <summary>One bulb of a <see cref="ColorChangerItem"/>, on its way from one colour to the next.</summary>
public sealed class ColorChangerLight(Node bulb, IReadOnlyList<Color> colors)
{
    readonly SpriteRenderer? light = bulb.GetComponent<SpriteRenderer>();
    int curColorIndex;

    /// <summary>Goes round at both ends.</summary>
    public void SetColorIndex(int index)
    {
        curColorIndex = index < 0 ? colors.Count - 1 : index < colors.Count ? index : 0;
        light.SetSpriteColor(colors[curColorIndex]);
    }

    /// <param name="timer">How far the step is. At 1 the next one begins.</param>
    public void Update(float timer)
    {
        if (timer >= 1) SetColorIndex(curColorIndex + 1);
        else light.SetSpriteColor(Color.Lerp(colors[curColorIndex], colors[(curColorIndex + 1) % colors.Count], timer));
    }
}

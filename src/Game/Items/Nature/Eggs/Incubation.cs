namespace Brambletown.Game;

/// <summary>The work of an incubator: it counts an egg's time down on two displays, under a pulsing light, and hatches it.</summary>
sealed class Incubation(Digits minutes, Digits seconds, SpriteRenderer light)
{
    PetEggItem? targetItem;
    Countdown incubateTimer;
    WarmGlow glow;

    /// <summary>Begins with the egg's whole time, or stops for none.</summary>
    public void Warm(PetEggItem? egg)
    {
        (targetItem, glow, light.Node.Active) = (egg, default, egg != null);
        if (egg == null) incubateTimer.Stop();
        else incubateTimer.Start(egg.HatchingTime);
        UpdateTime();
    }

    public void Step()
    {
        if (targetItem is not { } egg) return;
        if (incubateTimer.Ends())
        {
            Warm(null);
            egg.CreatePet();
            return;
        }
        UpdateTime();
        light.SetSpriteAlpha(glow.Step());
    }

    void UpdateTime()
    {
        var (wholeMinutes, rest) = Math.DivRem((int)MathF.Ceiling(incubateTimer.Left), 60);
        // Of a longer number the first two digits are seen.
        while (wholeMinutes >= 100) wholeMinutes /= 10;
        minutes.Show(wholeMinutes);
        seconds.Show(rest);
    }
}

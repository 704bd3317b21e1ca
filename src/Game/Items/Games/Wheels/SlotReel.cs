namespace Brambletown.Game;

/// <summary>One reel of a <see cref="SlotMachineItem"/>: three icons that sink, of which the lowest jumps back to the top.</summary>
/// <param name="line">The parent of the icons, the highest one first.</param>
/// <param name="pictures">All that an icon may show.</param>
sealed class SlotReel(Node line, Sprite?[] pictures)
{
    const float RestY = 2.47f, Spacing = 0.5f, Acceleration = 6, Braking = 1, TopSpeed = 7.8f, LeastSpeed = 2, JumpAt = 0.4f;

    /// <summary>It travels so many icons. The one that comes in with the last jump but one ends in the middle.</summary>
    const int Way = 39, OutcomeJump = Way - 2;

    readonly List<SpriteRenderer> icons = [.. line.Children.Select(icon => icon.GetComponent<SpriteRenderer>()).OfType<SpriteRenderer>()];
    Sprite? outcome;
    float speed;
    int jumps;
    bool isBraking;

    public float Travel { get; private set; }

    public bool HasArrived => Travel >= Way;

    public void Start(int picture) => (outcome, Travel, speed, jumps, isBraking) = (pictures[picture], 0, 0, 0, false);

    public void Step()
    {
        speed = isBraking ? MathF.Max(speed - Braking * Clock.FrameTime, LeastSpeed) : MathF.Min(speed + Acceleration * Clock.FrameTime, TopSpeed);
        isBraking |= speed >= TopSpeed;
        Travel = MathF.Min(Travel + speed * Clock.FrameTime, Way);
        line.SetLocalY(RestY - Spacing * Travel);
        for (; Travel >= jumps + JumpAt && icons.Count > 0; jumps++) Jump();
    }

    /// <summary>Goes back to where it began, and looks as it does now.</summary>
    public void Rewind()
    {
        line.SetLocalY(RestY);
        for (var i = 0; i < icons.Count; i++) icons[i].Node.SetLocalY(Spacing * (1 - i));
    }

    void Jump()
    {
        var icon = icons[^1];
        icon.Node.SetLocalY(icons[0].Node.LocalPosition.Y + Spacing);
        icons.RemoveAt(icons.Count - 1);
        icons.Insert(0, icon);
        if (jumps == OutcomeJump) icon.Sprite = outcome;
        else if (jumps is OutcomeJump - 1 or OutcomeJump - 2) icon.Sprite = PickUnseen() ?? icon.Sprite;
    }

    Sprite? PickUnseen() => pictures.Except(icons.Select(icon => icon.Sprite)).ToArray() is { Length: > 0 } unseen ? Chance.Pick(unseen) : null;
}

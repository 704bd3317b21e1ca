namespace Brambletown.Engine;

/// <summary>Changes how everything at and below its node is drawn.</summary>
public abstract class GroupEffect : Component
{
    int round = -1;
    GroupLook look;

    /// <summary>What this group and all around it come to, worked out once a frame and only when something is drawn.</summary>
    internal GroupLook LookIn(int newRound)
    {
        if (round == newRound) return look;
        round = newRound;
        look = Above(Node.Parent)?.LookIn(newRound) ?? GroupLook.Plain;
        foreach (var component in Node.Components)
            if (component is GroupEffect effect) effect.Change(ref look);
        return look;
    }

    internal abstract void Change(ref GroupLook look);

    internal static GroupEffect? Above(Node? node) => node?.GetComponentAbove<GroupEffect>();

    internal override void Enter() => Host.Current.Drawing.OrderChanged(Node);

    internal override void Exit() => Host.Current.Drawing.OrderChanged(Node);
}

/// <summary>How things of a group are drawn.</summary>
struct GroupLook
{
    public static readonly GroupLook Plain = new() { Alpha = 1, FadedTo = 1 };

    public bool IsHidden, IsScreenOnly;

    /// <summary>The outermost group that fades does so as a whole; groups in it fade part by part.</summary>
    public GroupAlpha? Fading;
    public float FadedTo, Alpha;

    public Rect? Clip;
}

/// <summary>
/// A part of the canvas that is drawn before or after others, whatever their place in the tree. Disabled, it is not
/// drawn and takes no touches, while its nodes live on.
/// </summary>
public sealed class RenderGroup : GroupEffect
{
    int order;

    /// <summary>Higher ones are drawn later, over the others; what is in no group counts as 0.</summary>
    [Setting]
    public int Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            if (Node is { IsShown: true }) Host.Current.Drawing.OrderChanged(Node);
        }
    }

    internal override void Change(ref GroupLook look) => look.IsHidden |= !Enabled;
}

/// <summary>Keeps everything below its node out of the pictures of each <see cref="TextureCamera"/>.</summary>
public sealed class ScreenOnly : GroupEffect
{
    internal override void Change(ref GroupLook look) => look.IsScreenOnly |= Enabled;
}

/// <summary>Fades everything below its node, as if it were one picture.</summary>
public sealed class GroupAlpha : GroupEffect
{
    [Setting] public float Alpha { get; set; } = 1;

    internal override void Change(ref GroupLook look)
    {
        var alpha = Enabled ? Math.Clamp(Alpha, 0, 1) : 1;
        if (alpha < 1 && look.Fading == null) (look.Fading, look.FadedTo) = (this, alpha);
        else look.Alpha *= alpha;
    }
}

/// <summary>Cuts everything below its node to an upright rectangle, as the window of a list does.</summary>
public sealed class ClipArea : GroupEffect
{
    /// <summary>Around the node, in its units. None means the box of the widget on it.</summary>
    [Setting] public Rect? Area { get; set; }

    internal override void Change(ref GroupLook look)
    {
        if (!Enabled) return;
        var area = (Area ?? Node.GetComponent<WidgetBox>()?.Shape ?? default).Through(Node.ToWorld);
        look.Clip = look.Clip is { } outer ? outer.Cut(area) : area;
    }
}

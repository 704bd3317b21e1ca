namespace Brambletown.Game;

/// <summary>
/// A pin of <see cref="Game7Component"/>. The felt around it, "Point", stretches with it. Pulled far enough it comes off and fades; let
/// go before, it sinks back.
/// </summary>
public class NeedleObject : Component
{
    const float TotalY = 0.2f, SinkSpeed = 2, Stretch = 2, SnapTime = 0.125f, FadeTime = 1;

    public Game7Component component = null!;

    Node point = null!;
    Countdown snap, fade;
    float startY;
    bool isDestory;

    public override void OnCreate() => (point, startY) = (Node.Parent!.Find("Point")!, Node.LocalPosition.Y);

    /// <summary>It only moves along its own length. True once it is out.</summary>
    public bool AddProgress(Vector2 way)
    {
        Node.SetXY(Node.Position.XY + way);
        SetY(Node.LocalPosition.Y);
        if (Node.LocalPosition.Y < startY + TotalY) return false;
        PlayDestoryAnim();
        return true;
    }

    public override void Tick()
    {
        if (snap.IsRunning)
        {
            if (snap.Ends()) fade.Start(FadeTime);
            point.SetLocalScaleY(1 + Stretch * (1 - snap.Progress));
        }
        else if (fade.IsRunning)
        {
            var isGone = fade.Ends();
            Node.GetComponent<SpriteRenderer>().SetSpriteAlpha(1 - fade.Progress);
            point.Find("Sprite")?.GetComponent<SpriteRenderer>().SetSpriteAlpha(1 - fade.Progress);
            if (!isGone) return;
            Node.Active = false;
            component.Complete(point.Position);
        }
        else if (!isDestory && Node.LocalPosition.Y > startY && !component.IsHeld(Node)) SetY(Node.LocalPosition.Y - SinkSpeed * Clock.FrameTime);
    }

    void SetY(float val)
    {
        var y = Math.Clamp(val, startY, startY + TotalY);
        Node.SetLocalXY(0, y);
        point.SetLocalScaleY(1 + Stretch * (y - startY) / TotalY);
    }

    void PlayDestoryAnim()
    {
        isDestory = true;
        Node.GetComponent<Collider>().Destroy();
        snap.Start(SnapTime);
    }
}

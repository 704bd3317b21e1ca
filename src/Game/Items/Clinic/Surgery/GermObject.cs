namespace Brambletown.Game;

/// <summary>A germ of <see cref="Game1Component"/>. It jumps up, and then dances round and round until it has faded away.</summary>
public class GermObject : Component
{
    const float RiseTime = 0.5f, FadeTime = 2, RiseHeight = 1, TurnSpeed = 360;

    public Game1Component clr = null!;

    Countdown rise, fade;
    float originalY;

    public void PlayDestoryAnim()
    {
        // No finger finds it any more.
        Node.GetComponent<Collider>().Destroy();
        originalY = Node.LocalPosition.Y;
        rise.Start(RiseTime);
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }

    public override void Tick()
    {
        if (rise.IsRunning)
        {
            if (rise.Ends()) fade.Start(FadeTime);
            Node.SetLocalY(originalY + RiseHeight * rise.Progress);
            return;
        }
        if (!fade.IsRunning) return;
        var isGone = fade.Ends();
        Node.SetLocalRotationZ(TurnSpeed * fade.Elapsed);
        Node.GetComponent<SpriteRenderer>().SetSpriteAlpha(1 - fade.Progress);
        if (!isGone) return;
        clr.Complete(Node.Parent!.Position);
        Node.Destroy();
    }
}

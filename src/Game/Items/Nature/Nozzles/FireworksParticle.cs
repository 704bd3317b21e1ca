/*
 * Runs in two phases that share the base's timer: flight, then a burst on the spot. EndFlight
 * starts the burst instead of calling End, so the particle stays active and Shoot can't take it
 * again until BurstTime is over.
 */
namespace Brambletown.Game;

/// <summary>A spark that points where it flies. At the end its flip-book "Icon" plays, with some of the sparkles in "Stars".</summary>
public sealed class FireworksParticle(Node node) : NozzleParticle(node)
{
    const float BurstTime = 1, SparkleReach = 0.6f;

    readonly FrameAnimation? iconAnim = node.Find("Icon")?.GetComponent<FrameAnimation>();
    readonly Node[] stars = node.Find("Stars")?.GetChildren() ?? [];

    public bool IsBursting { get; private set; }

    public override void Reset(Vector3 start, float angle, float pace, float seconds)
    {
        // A spark used again still has IsBursting set, and Update would skip the flight.
        ShowBurst(false);
        base.Reset(start, angle, pace, seconds);
        Node.SetLocalRotationZ(angle - 90);
    }

    public override void Update(float time)
    {
        if (!IsBursting) base.Update(time);
        else if ((timer += time) > BurstTime) End();
    }

    protected override void Show(float age, float alpha) => ShowGrowing(age, alpha, grownAt: 0.1f);

    protected override void EndFlight()
    {
        timer = 0;
        // One long frame can end the flight before the spark has grown, which would leave the
        // burst small.
        Node.SetLocalScaleXY(1);
        iconAnim?.GotoFirstFrame();
        iconAnim?.Play(isLoop: false);
        var starNum = Chance.Range(0, stars.Length + 1);
        for (var i = 0; i < stars.Length; i++)
        {
            stars[i].SetLocalXY(Chance.Range(-SparkleReach, SparkleReach), Chance.Range(-SparkleReach, SparkleReach));
            stars[i].Active = i < starNum;
        }
        ShowBurst(true);
        AudioManager.Instance.PlaySound(AudioConst.FIREWORKS_1);
    }

    void ShowBurst(bool val)
    {
        IsBursting = val;
        // Only the sprite is switched off: an inactive node would hide the burst's children too.
        sprite?.Enabled = !val;
        Node.Find("Icon").SetObjectActive(val);
        Node.Find("Stars").SetObjectActive(val);
    }
}

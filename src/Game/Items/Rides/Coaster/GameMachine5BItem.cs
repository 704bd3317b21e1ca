namespace Brambletown.Game;

/// <summary>
/// A car of the roller coaster. A jolt swings "BG", "Front" and "SitPoint", so draw them around one point; the children of "Tyres"
/// are wheels that turn. Its row's <c>state</c> and <c>scriptParams</c> are the segment and the progress at which it stands at first.
/// </summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_5_B), Silent(Hook.DragSound)]
[Needs("Model/BG", "Model/SitPoint")]
public class GameMachine5BItem : TrackSeatItem
{
    Node bg = null!, sitPoint = null!;
    Tyres? tyres;
    bool isAudioPlayed;

    /// <summary>The first of the row's <c>parmsVal</c>. Riders cheer only in a car of type 0.</summary>
    public int chairType { get; private set; }

    protected override bool RidersReact => chairType == 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (bg, sitPoint) = (Child("BG"), Child("SitPoint"));
        if (model?.Find("Tyres") is { } wheels) tyres = new Tyres([.. wheels.Children]);
        if (itemData.parmsVal is { Length: > 0 }) chairType = Params.KeyAt(0).Int(0);
    }

    public void SetModelAngle(float angle) => model.SetLocalRotationZ(angle);

    public override void SetShakeAngle(float val)
    {
        bg.SetLocalRotationZ(val);
        frontMask.SetLocalRotationZ(val);
        sitPoint.SetLocalRotationZ(val);
    }

    /// <summary>Takes this frame's step, at so many half turns a second, counter-clockwise.</summary>
    public void UpdateTyreRotation(float speed) => tyres?.Roll(180 * speed);

    /// <summary>Sounds only once until the next <see cref="Reset"/>.</summary>
    public void PlayPitchDownAudio()
    {
        if (isAudioPlayed) return;
        isAudioPlayed = true;
        PlayAudio(AudioConst.GAME_MACHINE_5_3, isLoop: false);
    }

    public void Reset() => isAudioPlayed = false;
}

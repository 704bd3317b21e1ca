namespace Brambletown.Game;

/// <summary>A lamp whose "Light" is a flip-book, which flashes after the second tap. "scriptParams" is its share of light.</summary>
public class LampBItem : ThreeWayLampItem
{
    FrameAnimation? lightAnim;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = model?.Find("Light");
        lightAnim = lightTrans?.GetComponent<FrameAnimation>();
        lightVal = Params.Number();
        SetState(data.state);
    }

    protected override void ShowLight(bool isLit)
    {
        base.ShowLight(isLit);
        if (state == State.PlayAnim) lightAnim?.Play(isLoop: true);
        else lightAnim?.Rewind();
    }
}

namespace Brambletown.Game;

/// <summary>
/// Something in the air of a place: the row's <c>dragEfc</c> at "DragEfc". It is there only while some of the stretch in
/// "scriptParams" (from x, to x) is in view. With the row's <c>state</c> 1 it shows only in a place that is entered by night.
/// </summary>
[ScriptType(ItemScriptTypeConst.SCENE_EFC), Silent(Hook.DragEffect)]
[Needs("Model/DragEfc")]
public class SceneEfcItem : BaseItem
{
    float minX, maxX;
    bool isHide;

    bool onlyNight => itemData.state == 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (minX, maxX) = (Params.Number(0), Params.Number(1));
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    public void CheckState() => RunDragEffect(!isHide && !(onlyNight && LightManager.Instance.isSun));

    public void ChangeShowState() => IsHide(!isHide);

    public void IsHide(bool val)
    {
        isHide = val;
        CheckState();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsOnlyShown) SetModelVisible(CameraManager.Instance.InCameraX((minX + maxX) / 2, errVal: (maxX - minX) / 2));
    }
}

namespace Brambletown.Game;

/// <summary>A fire that burns at the child "Efc": the row's <c>effect</c>, with the first of its <c>dragSound</c>. It dies down slowly.</summary>
[Silent(Hook.PlayClickSound)]
public abstract class StandingFireItem : FireItem
{
    Node? hearth;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        hearth = model?.Find("Efc");
        hearth.SetLocalZ(-ZAxisConst.ITEM_INSIDE_EFC);
        if (IsBurning) ShowState();
    }

    public override void SetState(State val)
    {
        if (val == GetState()) return;
        archiveData.state = (int)val;
        ShowState();
    }

    public override void FireOut()
    {
        if (!IsBurning) return;
        SetState(State.Hide);
        Sound(AudioConst.FIRE_OUT);
        ShowSmoke(hearth);
    }

    protected void LightOrPutOut()
    {
        if (IsBurning) FireOut();
        else SetState(State.Show);
    }

    /// <summary>Called after every change, and for a fire that was saved burning.</summary>
    protected virtual void ShowState()
    {
        LoopEffect(itemData.effect, hearth, IsBurning);
        Hum(itemData.dragSound?.FirstOrDefault(), IsBurning);
    }
}

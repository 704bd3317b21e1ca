namespace Brambletown.Game;

/// <summary>Each tap lets it spray the next of the effects "1", "2"... in "Efcs", and at last none. "Show" is seen while it sprays.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGE_EFC_A), Saves(AttributeName.STATE), Needs("Model/Efcs")]
public class ClickChangeEfcAItem : BaseItem, IRemoteTarget
{
    Node efcTrans = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        efcTrans = Child("Efcs");
        SetEfcIndex(data.state);
    }

    /// <summary>0 for none.</summary>
    public int CurEfcIndex() => archiveData.state;

    /// <summary>A number that no effect has switches it off.</summary>
    public virtual void SetEfcIndex(int val)
    {
        var index = archiveData.state = val >= 1 && val <= efcTrans.ChildCount ? val : 0;
        model?.Find("Show").SetObjectActive(index > 0);
        efcTrans.Active = index > 0;
        foreach (var effect in efcTrans.Children) SetEffectLoop(effect, int.TryParse(effect.Name, out var number) && number == index);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetEfcIndex(CurEfcIndex() + 1);
        Sound(AudioConst.BTN_1);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Pull) return RemoteAnswer.Ignored;
        SetEfcIndex(call.Index == CurEfcIndex() ? 0 : call.Index);
        return RemoteAnswer.Done;
    }
}

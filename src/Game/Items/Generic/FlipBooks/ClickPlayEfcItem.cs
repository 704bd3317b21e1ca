namespace Brambletown.Game;

/// <summary>
/// A birthday cake and its like: a tap changes between "CloseState" and "OpenState", in which the row's drag effect and drag
/// sound run. It goes out when it is put into the drawer.
/// </summary>
/// <remarks>"scriptParams" may give the effect's depth. A node of that very name is then seen while it is open, and "Hide" while not.</remarks>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_EFC), Silent(Hook.DragSound | Hook.DragEffect)]
public class ClickPlayEfcItem : TapSwitchItem, IRemoteTarget
{
    public enum State { Close, Open }

    Node? openStateTrans, closeStateTrans, shownWhileOpen, shownWhileClosed;
    double efcDif = -ZAxisConst.ITEM_INSIDE_EFC;

    public State state => IsOn ? State.Open : State.Close;

    protected override bool TapSwitches => archiveData.layer != GameConst.LAYER_STORAGE_BOX;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (openStateTrans, closeStateTrans) = (model?.Find("OpenState"), model?.Find("CloseState"));
        if (!Params.IsEmpty)
        {
            efcDif = Params.Number(or: (float)efcDif);
            (shownWhileOpen, shownWhileClosed) = (model?.Find(Params.Whole), model?.Find("Hide"));
        }
        SetState(data.state);
    }

    public void SetState(int val) => Switch(val == (int)State.Open);

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (layer == GameConst.LAYER_STORAGE_BOX) Switch(false);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal is not (Remote.Switch or Remote.Link)) return RemoteAnswer.Ignored;
        Switch(call.IsOn);
        return RemoteAnswer.Done;
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        ShowEither(on, openStateTrans, closeStateTrans);
        ShowEither(on, shownWhileOpen, shownWhileClosed);
        RunDragEffect(on, efcDif);
        Hum(itemData.dragSound, on);
    }
}

namespace Brambletown.Game;

/// <summary>
/// A boiler with a hot and a cold switch, each of which turns its own water on and off. The water is the row's <c>dragEfc</c>,
/// whose child "Smoke" rises only while it is hot.
/// </summary>
[ScriptType(ItemScriptTypeConst.WATER_HEATER), Saves(AttributeName.STATE), Needs("Model/BtnHot", "Model/BtnCold")]
public class WaterHeaterItem : BaseItem
{
    public enum State { Close, Hot, Cold }

    const float OnAngle = 90;

    Node btnHot = null!, btnCold = null!;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (btnHot, btnCold) = (Child("BtnHot"), Child("BtnCold"));
        OnTap(btnHot, () => Switch(State.Hot));
        OnTap(btnCold, () => Switch(State.Cold));
        SetState(data.state);
    }

    public void SetState(int val)
    {
        archiveData.state = val;
        if (!Enum.IsDefined(state)) return;
        btnHot.SetLocalRotationZ(state == State.Hot ? OnAngle : 0);
        btnCold.SetLocalRotationZ(state == State.Cold ? OnAngle : 0);
        var runs = state != State.Close;
        // Starting it anew would take the drops out of the air.
        if (runs != (dragEfc != null)) RunDragEffect(runs);
        SetEffectLoop(dragEfc?.Find("Smoke"), state == State.Hot);
        Hum(itemData.dragSound, runs);
    }

    void Switch(State mode)
    {
        SetState((int)(state == mode ? State.Close : mode));
        Sound(AudioConst.BTN_1);
    }
}

using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A puddle or a stain, which a <see cref="CleanToolItem"/> wipes away. It is back at the next visit, unless its scriptParams say
/// "Save": then it is gone for good.
/// </summary>
[ScriptType(ItemScriptTypeConst.RUBBISH)]
public class RubbishItem : BaseItem
{
    public enum State { Full, Null }

    bool dontSave;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        dontSave = !Params.Has("Save");
        SetState((State)CheckedIndex(data.state, count: 2));
    }

    public State GetState() => state;

    public void SetState(State val)
    {
        state = val;
        model.SetObjectActive(val == State.Full);
    }

    public void Clean()
    {
        if (state == State.Null || isDestroy) return;
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_1, GetPosition(), seconds: 3);
        if (dontSave) SetState(State.Null);
        else RemoveSelf();
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (!dontSave) PackArchiveData(json, AttributeName.STATE, (int)state);
    }
}

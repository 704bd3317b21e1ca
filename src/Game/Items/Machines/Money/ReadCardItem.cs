namespace Brambletown.Game;

/// <summary>A card reader: a card that is dragged over it makes "Show" light up for a moment.</summary>
[ScriptType(ItemScriptTypeConst.READ_CARD), Silent(Hook.PlayClickSound)]
public class ReadCardItem : BaseItem, IRemoteTarget
{
    const float LightTime = 0.4f;

    Glimpse light = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        light = new(model?.Find("Show"));
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.ReaderCard) return RemoteAnswer.Ignored;
        ReaderCard();
        return RemoteAnswer.Done;
    }

    public void ReaderCard()
    {
        light.Show(LightTime);
        PlayClickSound();
    }

    public override void LateTick()
    {
        base.LateTick();
        light.Step();
    }
}

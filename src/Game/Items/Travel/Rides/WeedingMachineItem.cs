namespace Brambletown.Game;

/// <summary>While it is dragged it buzzes, and the model's own children "Tyre" turn.</summary>
public class WeedingMachineItem : BaseItem
{
    const float Buzz = 0.01f;

    Tyres tyres = null!;
    Jitter jitter;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        jitter = new(Child(""));
        tyres = new([.. Child("").GetChildren().Where(part => part.Name == "Tyre")]);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag) return;
        jitter.Jump(Buzz);
        tyres.Roll();
    }
}

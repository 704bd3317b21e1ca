namespace Brambletown.Game;

/// <summary>A springboard: its "Panel" tilts slowly under whoever stands on it, waits, and flings them off.</summary>
[ScriptType(ItemScriptTypeConst.SPRING_PLATFORM)]
[Needs("Model/Springs", "Model/Panel", "Model/Platform/Point")]
public class SpringPlatformItem : LauncherItem
{
    const float Tilt = 10;

    Node panel = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        panel = Child("Panel");
        SetParts(Child("Platform/Point"), body: null, [.. Child("Springs").Children]);
        ReadParams();
    }

    public override bool CanPlaceItem(BaseItem? item) => !IsBusy && base.CanPlaceItem(item);

    protected override void SetSpringVal(float val, bool changeSitPoint)
    {
        base.SetSpringVal(val, changeSitPoint);
        panel.SetLocalRotationZ(Tilt * val);
    }
}

namespace Brambletown.Game;

/// <summary>A seat on a spring, which sinks slowly under whoever sits down, waits, and flings them off.</summary>
[ScriptType(ItemScriptTypeConst.SPRING_CHAIR)]
[Needs("Model/Spring", "Model/Body", "Model/SitPoint")]
public class SpringChairItem : LauncherItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetParts(Child("SitPoint"), Child("Body"), Child("Spring"));
        ReadParams();
    }

    public override bool CanSit(BaseItem item) => !IsBusy && base.CanSit(item);
}

namespace Brambletown.Game;

/// <summary>
/// While it is on, the whole model rumbles. Its flip-book ("Anim", or the model's own) plays once at each start, or with "Loop" in
/// "scriptParams" until the end of the pass in which it is switched off. With the type COMPOSE_PLATFORM it is a mixer: in it two
/// things become the third without touching each other.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHAKE_ANIM)]
public class ClickShakeAnimItem : RumblingItem
{
    FrameAnimation? frameAnim;
    bool isLoop, needsMixing;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        frameAnim = (model?.Find("Anim") ?? model)?.GetComponent<FrameAnimation>();
        isLoop = Params.Has("Loop");
        Begin(Child(""));
    }

    protected override void OnChildrenChange() => needsMixing = IsType(ItemTypeConst.COMPOSE_PLATFORM);

    public override void LateTick()
    {
        base.LateTick();
        // What still falls has to land first.
        if (!needsMixing || childItems.Exists(static item => !item.IsStatic())) return;
        needsMixing = false;
        foreach (var item in childItems)
            foreach (var other in childItems)
            {
                if (item == other || !other.IsNull()) continue;
                var mixture = item.itemData.composeData?.Find(row => row.id1 == item.itemData.id && row.id2 == other.itemData.id);
                if (mixture == null || item.ChangeInPlace(mixture.id3) == null) continue;
                other.RemoveSelf();
                return;
            }
    }

    protected override void Switch(bool on)
    {
        base.Switch(on);
        if (on) frameAnim?.Play(isLoop);
        else frameAnim?.IsLoop(false);
    }
}

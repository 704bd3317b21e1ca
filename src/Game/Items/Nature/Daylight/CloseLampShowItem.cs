namespace Brambletown.Game;

/// <summary>What is seen only when the last lamp is out, in a place without light of its own: its child "Show".</summary>
[ScriptType(ItemScriptTypeConst.CLOSE_LAMP_SHOW), Needs("Model/Show")]
public class CloseLampShowItem : BaseItem
{
    Node show = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        show = Child("Show");
        GlobalEventSystem.Bind(GameEvent.SCENE_LIGHT_UPDATE, OnSceneLightUpdate);
    }

    public void OnSceneLightUpdate(BaseEvent evt) => show.SetObjectActive(evt.Parameters is 0f);

    public override void OnScriptDestroy()
    {
        GlobalEventSystem.UnBind(GameEvent.SCENE_LIGHT_UPDATE, OnSceneLightUpdate);
        base.OnScriptDestroy();
    }
}

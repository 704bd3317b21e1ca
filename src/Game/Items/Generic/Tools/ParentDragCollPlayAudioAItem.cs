namespace Brambletown.Game;

/// <summary>A toy sword: it plays the row's <c>quicklyClickSound</c> when it strikes an item of a <c>type</c> that <c>scriptParams</c> lists.</summary>
[ScriptType(ItemScriptTypeConst.PARENT_DRAG_COLL_PLAY_AUDIO_A), Silent(Hook.PlayQuicklyClickSound)]
public class ParentDragCollPlayAudioAItem : CarriedToolItem
{
    int[] collTypes = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        collTypes = Params.Ints();
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (collTypes.Contains(collData.item.itemData.type)) PlayQuicklyClickSound();
    }
}

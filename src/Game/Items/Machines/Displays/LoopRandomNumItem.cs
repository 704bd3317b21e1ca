namespace Brambletown.Game;

/// <summary>A sign that thinks of another number every two seconds.</summary>
[ScriptType(ItemScriptTypeConst.LOOP_RANDOM_NUM)]
public class LoopRandomNumItem : RandomNumItem
{
    const float interval = 2;

    Metronome timer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        UpdateNum();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (timer.Every(interval)) UpdateNum();
    }
}

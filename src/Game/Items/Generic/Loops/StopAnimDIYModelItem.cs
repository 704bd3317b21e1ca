namespace Brambletown.Game;

/// <summary>
/// The flip-books or skeletons that "scriptParams" names run all the time, but not while a house is being furnished, nor in its
/// list of decorations.
/// </summary>
[ScriptType(ItemScriptTypeConst.STOP_ANIM_DIY_MODEL)]
public class StopAnimDIYModelItem : BaseItem
{
    QvAnimation[] anim = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var nodes = Params.Texts().Select(name => Child("").GetTree().FirstOrDefault(node => node.Name == name));
        anim = [.. nodes.OfType<Node>().Select(node => new QvAnimation(node))];
        IsPlayAnim(!isDIYObj);
    }

    public void IsPlayAnim(bool val)
    {
        foreach (var part in anim)
        {
            if (val) part.Continue(isLoop: true);
            else part.Stop();
        }
    }

    public override void IsDIYModel(bool val, bool resetPlaceResult)
    {
        IsPlayAnim(!val);
        base.IsDIYModel(val, resetPlaceResult);
    }
}

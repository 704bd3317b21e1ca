namespace Brambletown.Game;

/// <summary>
/// A projector and its screen, which are two things. Each tap on the projector shows the next picture, and after the last one it goes
/// off. "scriptParams" is the screen's id, and for the screen "B".
/// </summary>
[ScriptType(ItemScriptTypeConst.PROJECTOR_C), Saves(AttributeName.STATE, AlwaysState = true)]
public class ProjectorCItem : BaseItem
{
    public enum ProjectorType { A, B }

    Node? lightTrans, displayerTrans;

    public ProjectorType projectorType { get; private set; }

    /// <summary>0 is off; the first picture is 1.</summary>
    public int curIndex { get => archiveData.state; private set => archiveData.state = value; }

    ProjectorCItem? displayer =>
        projectorType == ProjectorType.A && Partner<ProjectorCItem>(Params.Whole) is { projectorType: ProjectorType.B } screen ? screen : null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        projectorType = Params.Whole == "B" ? ProjectorType.B : ProjectorType.A;
        if (projectorType == ProjectorType.A) lightTrans = Child("Light");
        else displayerTrans = Child("Displayer");
    }

    public override void ResetState()
    {
        base.ResetState();
        if (projectorType == ProjectorType.A) SetIndex(curIndex);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (displayer == null) return;
        SetIndex(curIndex + 1);
        Sound(AudioConst.BTN_1);
    }

    public void SetIndex(int val)
    {
        if (projectorType == ProjectorType.B)
        {
            if (displayerTrans != null) ShowOnly(displayerTrans, val - 1);
            return;
        }
        if (displayer is { } screen)
        {
            curIndex = val >= 0 && val <= screen.GetDisplayerNum() ? val : 0;
            screen.SetIndex(curIndex);
        }
        lightTrans.SetObjectActive(curIndex > 0);
    }

    public int GetDisplayerNum() => displayerTrans?.ChildCount ?? 0;
}

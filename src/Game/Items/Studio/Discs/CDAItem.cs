/*
 * Draws a disc from two saved numbers, the picture in state and the filter's colour in intParam1.
 * Init replays both through the setters, which CDMachineItem also calls on a disc it has just
 * pressed.
 */
namespace Brambletown.Game;

/// <summary>A disc: the picture that was pressed onto it, and over it the colour of its filter.</summary>
[ScriptType(ItemScriptTypeConst.CD_A), Saves(AttributeName.STATE, AttributeName.INT_PARAM_1, AlwaysState = true)]
[Needs("Model/Icon", "Model/Filter")]
public class CDAItem : BaseItem
{
    Node icon = null!;
    DiscFilter filter = null!;

    public int iconIndex => archiveData.state;

    public int filterIndex => archiveData.intParam1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        icon = Child("Icon");
        filter = new(Child("Filter"), Child("Filter").GetComponent<SpriteAssets>(), "cd_1_filter_");
        SetIconIndex(data.state);
        SetFilterIndex(data.intParam1);
    }

    public void SetIconIndex(int val)
    {
        archiveData.state = val;
        icon.GetComponent<SpriteRenderer>()?.Sprite = icon.GetComponent<SpriteAssets>()?.GetSprite("cd_1_" + val);
    }

    /// <summary>
    /// Show returns 0 for a number that has no colour, so that 0 is what gets saved, whereas
    /// SetIconIndex saves its value unchecked.
    /// </summary>
    public void SetFilterIndex(int val) => archiveData.intParam1 = filter.Show(val);
}

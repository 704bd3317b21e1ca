namespace Brambletown.Game;

/// <summary>The probe's screen. Whoever is looked at has something else inside each time: "Displayer" has the pictures.</summary>
[ScriptType(ItemScriptTypeConst.B_MACHINE_DISPLAYER), Needs("Model/Displayer")]
public class BMachineDisplayerItem : BaseItem
{
    Node displayer = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child("Displayer");
        displayer.Active = false;
    }

    /// <summary>For nobody it is dark.</summary>
    public void ShowDisplayer(CharacterItem? item)
    {
        displayer.Active = item != null;
        if (item == null) return;
        ShowOnly(displayer, Chance.Range(0, CountLooks(displayer)));
        Sound(AudioConst.DI);
    }
}

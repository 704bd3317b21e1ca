namespace Brambletown.Game;

/// <summary>
/// The hanger of a <see cref="PrintingMachineItem"/>. It takes the garments that its row lists, unless there are boxes to be
/// printed.
/// </summary>
[ScriptType(ItemScriptTypeConst.PRINT_MACHINE_HANGER)]
public class PrintMachineHangerItem : BaseItem
{
    string[] ids = [];
    string machineId = "";

    public PrintingMachineItem? machineItem => Partner<PrintingMachineItem>(machineId);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ids = Params.Split('|').Piece(0).Texts();
        machineId = Params.Split('|').Text(1);
    }

    public override bool CanPlaceItem(BaseItem? item) => machineItem is not { HasBoxes: true } && ids.Contains(item?.itemData.id);
}

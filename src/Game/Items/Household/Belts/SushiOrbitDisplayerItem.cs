namespace Brambletown.Game;

/// <summary>
/// The panel of a sushi belt. A tap starts or stops the pieces that its <c>scriptParams</c> name, and four numbers count the
/// plates of each colour on them.
/// </summary>
[ScriptType(ItemScriptTypeConst.SUSHI_ORBIT_DISPLAYER), Saves(AttributeName.STATE)]
[Needs("Model/Btn", "Model/Num1", "Model/Num2", "Model/Num3", "Model/Num4")]
public class SushiOrbitDisplayerItem : BaseItem
{
    /// <summary>The plates that "Num1" to "Num4" count.</summary>
    static readonly string[] plateIds = ["platformitem66", "platformitem68", "platformitem65", "platformitem67"];

    Digits[] numbers = [];
    List<SushiOrbitItem> orbits = [];
    bool hadEletric = true;

    /// <summary>It is switched on, with power or without.</summary>
    public bool isRun { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(Child("Btn"));
        numbers = [.. plateIds.Select((_, at) => DigitsOn($"Num{at + 1}"))];
    }

    public override void ResetState()
    {
        base.ResetState();
        orbits = [.. Params.Names().Distinct().Select(Partner<SushiOrbitItem>).OfType<SushiOrbitItem>()];
        foreach (var orbit in orbits) orbit.SetDisplayer(this);
        CheckIsRun();
        UpdateNum();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        isRun = !isRun;
        CheckIsRun();
    }

    /// <summary>For a circuit breaker: the belt runs only while it has power.</summary>
    public void HadEletric(bool val)
    {
        hadEletric = val;
        CheckIsRun();
    }

    void CheckIsRun()
    {
        foreach (var orbit in orbits) orbit.IsRun(isRun && hadEletric);
    }

    /// <summary>Counts again. Of a hundred plates and more, the first two digits are shown.</summary>
    public void UpdateNum()
    {
        for (var at = 0; at < numbers.Length; at++)
        {
            var count = Count(plateIds[at]);
            while (count > 99) count /= 10;
            numbers[at].Show(count);
        }
    }

    int Count(string plateId)
    {
        var count = 0;
        foreach (var orbit in orbits)
            foreach (var item in orbit.childItems)
                if (item.itemData.id == plateId) count++;
        return count;
    }
}

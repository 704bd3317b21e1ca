namespace Brambletown.Game;

/// <summary>
/// A fuel pump with two kinds of fuel, each with a nozzle, a button and a counter. Once it is started, the kind whose nozzle is
/// taken flows and is counted. It stops by itself when the last nozzle is hung up. <c>scriptParams</c> names the nozzles.
/// </summary>
[ScriptType(ItemScriptTypeConst.GAS_STATION), Silent(Hook.PlayQuicklyClickSound)]
[Needs("Model/Front/BtnStart/Mask", "Model/Front/Btn1/Mask", "Model/Front/Btn2/Mask", "Model/Front/Num1/4", "Model/Front/Num2/4")]
public class GasStationItem : BaseItem, IGasStation
{
    const float Speed = 50;

    readonly Fuel[] fuels = new Fuel[2];
    Node startLight = null!;

    public bool isOPen { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        for (var i = 0; i < fuels.Length; i++)
        {
            var light = Child($"Front/Btn{i + 1}/Mask");
            fuels[i] = new() { Light = light, Digits = DigitsOn($"Front/Num{i + 1}") };
            Answer($"Front/Btn{i + 1}", () => light.Active = !light.Active);
        }
        startLight = Child("Front/BtnStart/Mask");
        Answer("Front/BtnStart", () => Switch(!isOPen));
    }

    void Answer(string button, Action action) => OnTap(button, () =>
    {
        action();
        Sound(AudioConst.BTN_1);
    });

    public override void ResetState()
    {
        base.ResetState();
        for (var i = 0; i < fuels.Length; i++) Nozzle(i)?.InitGasStationItem(this, i + 1);
        for (var i = 0; i < fuels.Length; i++) CloseGasStation(i + 1);
    }

    RopeFuelnozzleItem? Nozzle(int index) => Partner<RopeFuelnozzleItem>(Params.Text(index, or: ""));

    void Switch(bool on)
    {
        startLight.Active = isOPen = on;
        SetFuelnozzleDragModelState();
    }

    public void SetSelectGasTypeAndOpen(int gasType, bool refresh)
    {
        if (!isOPen) return;
        fuels[gasType - 1].Run();
        if (refresh) SetFuelnozzleDragModelState();
    }

    /// <summary>The fuel of both stops flowing; a nozzle that is still in use flows again from its next move on.</summary>
    public void CloseGasStation(int gasType)
    {
        var fuel = fuels[gasType - 1];
        fuel.Light.Active = fuel.IsRunning = false;
        if (!Array.Exists(fuels, static fuel => fuel.IsRunning)) startLight.Active = isOPen = false;
        for (var i = 0; i < fuels.Length; i++) Nozzle(i)?.OpenorCloseDragModel(false);
    }

    void SetFuelnozzleDragModelState()
    {
        for (var i = 0; i < fuels.Length; i++)
            if (Nozzle(i)?.OpenorCloseDragModel(isOPen) == true) fuels[i].Run();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isOPen) return;
        foreach (var fuel in fuels) fuel.Count();
    }

    sealed class Fuel
    {
        public required Node Light { get; init; }
        public required Digits Digits { get; init; }
        public bool IsRunning { get; set; }

        float amount;

        /// <summary>The counter starts over, unless it runs already.</summary>
        public void Run()
        {
            Light.Active = true;
            if (!IsRunning) amount = 0;
            IsRunning = true;
        }

        public void Count()
        {
            if (!IsRunning) return;
            amount += Speed * Clock.FrameTime;
            Digits.ShowFirst((int)amount);
        }
    }
}

using Brambletown.Game;

namespace Brambletown.Bench;

// The arcade with every machine playing.
sealed partial class Places
{
    const int Arcade = 59;

    /// <summary>What starts each game; an empty path is the machine itself. The hamster runs anyway.</summary>
    static readonly (string Id, string Button)[] arcadeButtons =
    [
        ("arcadeduel", "Btn"), ("arcademoles", ""), ("arcadedance", "Btn1"), ("arcadedrums", "BG2/BoomL"),
        ("arcaderoulette", "Btns"), ("arcaderopebutton", ""), ("arcadeclaw", "Btn"), ("arcadeeggmachine", ""),
    ];

    /// <summary>Milliseconds of a step. The short games are started again whenever they may have ended.</summary>
    public static double ArcadeBusy()
    {
        using var arcade = NewArcade();
        return Frames.Measure(() => arcade.place.Run(frames: 1), () =>
        {
            if (++arcade.frame % 180 == 0) arcade.StartMachines();
            arcade.WaitForPicture();
        }).Typical;
    }

    /// <summary>
    /// Bytes a frame in twenty seconds of play, without each frame in which a prize is made, a coin used up, or something gripped or
    /// lost by the claw, and the next.
    /// </summary>
    public static Figure ArcadeGarbage()
    {
        const int frames = 1200;
        using var arcade = NewArcade();
        arcade.place.Host.Drawing.PaintsOnlyPictures = true;
        var claw = (GameMachine2Item)arcade.place.Scene.GetItemById("arcadeclaw")!;
        var (bytes, counted, wasQuiet) = (0L, 0, true);
        for (var i = 0; i < frames; i++)
        {
            var (items, gripped) = (arcade.place.Scene.GetAllItem().Count, claw.clampItem);
            var before = GC.GetAllocatedBytesForCurrentThread();
            arcade.place.Run(frames: 1);
            var made = GC.GetAllocatedBytesForCurrentThread() - before;
            var isQuiet = arcade.place.Scene.GetAllItem().Count == items && claw.clampItem == gripped;
            if (isQuiet && wasQuiet) (bytes, counted) = (bytes + made, counted + 1);
            wasQuiet = isQuiet;
        }
        return new(bytes / (double)counted, $"the arcade, without the {frames - counted} of {frames} frames in which a thing comes, goes or is gripped or lost by the claw, or has just done so");
    }

    /// <summary>All games have been played once, so that their sounds and effects are loaded, and have just begun again.</summary>
    static Places NewArcade()
    {
        var arcade = new Places(Arcade);
        arcade.Put("arcadegranny", arcade.place.Scene.GetItemById("arcademotorbike")!, BaseItem.AttachType.Sit);
        arcade.StartMachines();
        arcade.RunUnpainted(seconds: 50);
        arcade.StartMachines();
        // Once in twenty times a rope is cut. That machine rests until somebody takes the prize.
        var idle = arcade.place.Scene.GetAllItem().Find(static item => item is PopUpGameItem { animStage: PopUpGameItem.AnimStage.Pause }
            or RhythmMachineItem { stage: RhythmMachineItem.Stage.Idle } or RouletteItem { animStage: RouletteItem.AnimStage.None }
            or GameMachine2Item { animStage: GameMachine2Item.AnimStage.Static } or CoinMachineItem { stage: CoinMachineItem.Stage.Static }
            or CutRopeMachineItem { cutStateType: CutRopeMachineItem.CutStateType.Static, state: CutRopeMachineItem.State.A });
        return idle == null ? arcade : throw new InvalidOperationException($"{idle.itemData.id} doesn't play.");
    }

    /// <summary>Leaves the view at the prize machines.</summary>
    void StartMachines()
    {
        foreach (var (id, button) in arcadeButtons)
        {
            var machine = place.Scene.GetItemById(id)!;
            CameraManager.Instance.SetPositionX(machine.GetPosition().X);
            place.Tap(button == "" ? machine.model! : machine.model!.Find(button)!);
        }
        var coins = (CoinMachineItem)place.Scene.GetItemById("arcadecoinmachine")!;
        CameraManager.Instance.SetPositionX(coins.GetPosition().X + 5);
        if (coins.stage == CoinMachineItem.Stage.Static) Put(CoinMachineItem.COIN_ID, coins, BaseItem.AttachType.Place);
    }
}

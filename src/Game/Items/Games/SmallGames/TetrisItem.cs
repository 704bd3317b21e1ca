/*
 * Plays an endless fall of blocks on a screen that a touch turns on or off. While it is on,
 * LateTick counts down a random wait, lets RandomTile start one resting block, and then moves
 * every falling one. Blocks are reused: one that reaches the bottom is hidden and may be picked
 * again.
 */
namespace Brambletown.Game;

/// <summary>A screen on which blocks sink while it is on. They are the children of "Displayer"; nobody steers them.</summary>
[ScriptType(ItemScriptTypeConst.TETRIS), Saves(AttributeName.STATE), Needs("Model/Displayer")]
public class TetrisItem : BaseItem
{
    /// <summary>
    /// These are starting x positions, not indexes. A fall of 1.23 lasts 12.3 seconds and drifts
    /// 0.306 * 1.23 = 0.38 to the left, so a block from 0.7 ends near 0.32.
    /// </summary>
    static readonly float[] dropXIndexs = [-0.1f, 0.1f, 0.3f, 0.5f, 0.7f];

    readonly List<TetrisTileData> resting = [];
    TetrisTileData[] tiles = [];
    Node displayer = null!;
    float waitTimer;
    int lastDropIndex = -1;

    public bool isShow { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child("Displayer");
        tiles = [.. displayer.GetChildren().Select(tile => new TetrisTileData(tile))];
        displayer.Active = isShow;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        displayer.Active = isShow = !isShow;
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        // Turning the screen off freezes the blocks and the wait, and both go on from there later.
        if (!isShow) return;
        waitTimer -= Clock.FrameTime;
        if (waitTimer < 0)
        {
            waitTimer = Chance.Range(2f, 4f);
            RandomTile();
        }
        foreach (var tile in tiles) tile.Step();
    }

    void RandomTile()
    {
        resting.Clear();
        foreach (var tile in tiles)
            if (!tile.isPlayAnim) resting.Add(tile);
        // If all blocks are falling, this drop is skipped until the next wait is over.
        if (resting.Count == 0) return;
        // Any column but the last one.
        var columns = dropXIndexs.Length;
        // After column 2 of 5 the sum is 3 to 6, which wraps to 3, 4, 0 or 1.
        lastDropIndex = (lastDropIndex + 1 + Chance.Range(0, lastDropIndex < 0 ? columns : columns - 1)) % columns;
        Chance.Pick(resting).Start(dropXIndexs[lastDropIndex]);
    }

    /// <summary>One block. The screen leans, so it drifts to the left as it sinks.</summary>
    sealed class TetrisTileData(Node tile)
    {
        const float StartY = 0.84f, END_Y = -0.39f, SPEED = 0.1f, Slant = 0.306f;

        float curX, curY;

        public bool isPlayAnim { get; private set; }

        public void Start(float x)
        {
            (curX, curY) = (x, StartY);
            // Step places the block later in the same tick, so it has to run after Start.
            tile.Active = isPlayAnim = true;
        }

        public void Step()
        {
            if (!isPlayAnim) return;
            if (curY <= END_Y)
            {
                tile.Active = isPlayAnim = false;
                return;
            }
            curX -= Slant * SPEED * Clock.FrameTime;
            curY = MathF.Max(curY - SPEED * Clock.FrameTime, END_Y);
            tile.SetLocalXY(new(curX, curY));
        }
    }
}

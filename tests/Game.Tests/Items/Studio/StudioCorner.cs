namespace Brambletown.Game.Tests;

/// <summary>The art studio's two big boards with the cloud, the trolley and the ladybird, in the bare room.</summary>
public sealed class StudioCorner : IDisposable
{
    static readonly Dictionary<string, int> tools = new() { ["pencil"] = 0, ["round pen"] = 1, ["star pen"] = 2, ["spray"] = 3, ["rubber"] = 4 };

    public StudioCorner()
    {
        Place.Add("s95paintboard1", 9);
        Place.Add("s95paintboard2", 9);
        Place.Add("s95paintboardatool1", 9, 2.1f);
        Place.Add("artstudiosizelever", 15, 1.8f);
        // As in a place that is entered, all of them are there before they look for each other.
        Place.Enter(TestPlace.BareRoom);
    }

    public TestPlace Place { get; } = new();

    public PaintBoardToolItem Tools => Find<PaintBoardToolItem>("s95paintboardatool1");

    public PaintBoardBItem Wide => Find<PaintBoardBItem>("s95paintboard1");

    public PaintBoardBItem High => Find<PaintBoardBItem>("s95paintboard2");

    public BrushSizeToolItem Lever => Find<BrushSizeToolItem>("artstudiosizelever");

    public void Dispose() => Place.Dispose();

    public void Choose(string tool) => Place.Tap(Tools.model!.Find($"BrushIcon/{tools[tool]}")!);

    public void ChooseColor(int index) => Place.Tap(Tools.model!.Find($"Front/Color/{index}")!);

    public void ChangeBoard(float wait = 4)
    {
        Place.Tap(Tools.model!.Find("Btn")!);
        Place.Run(wait);
    }

    /// <summary>Where a pixel of a board is in the world.</summary>
    public static Vector2 PointOf(PaintedBoardItem board, float x, float y)
    {
        var scale = board.boardWidth / (float)board.texWidth;
        return board.model!.Position.XY + new Vector2(x + 0.5f - board.texWidth / 2f, y + 0.5f - board.texHeight / 2f) * scale / 100;
    }

    /// <summary>The smallest rectangle around all that isn't white.</summary>
    public static (int Left, int Bottom, int Right, int Top) Painted(PaintedBoardItem board)
    {
        var (left, bottom, right, top) = (int.MaxValue, int.MaxValue, -1, -1);
        for (var y = 0; y < board.texHeight; y++)
        {
            for (var x = 0; x < board.texWidth; x++)
            {
                if (board.Picture.PixelAt(x, y) is [255, 255, 255, _]) continue;
                (left, bottom, right, top) = (Math.Min(left, x), Math.Min(bottom, y), Math.Max(right, x), Math.Max(top, y));
            }
        }
        return (left, bottom, right, top);
    }

    T Find<T>(string id) where T : BaseItem => (T)Place.Scene.GetItemById(id)!;
}

using System.Diagnostics;
using Brambletown.Game;

namespace Brambletown.Bench;

// The cottage with ten packs and a hundred decorations, as a child leaves it who can't stop.
sealed partial class Places
{
    const int Cottage = 10001, Packs = 10, Furniture = 100;

    /// <summary>Seconds until it stands and is drawn, when it was entered before.</summary>
    public static double EnterHouse()
    {
        using var house = NewHouse();
        return house.MeasureReturn(Cottage);
    }

    /// <summary>Megabytes on the graphics card, for all that is in view and for the fullest tab.</summary>
    public static double HousePictures()
    {
        using var house = NewHouse();
        house.OpenTab(house.Tabs.MaxBy(tab => SceneModel.Instance.houseDIYConfig.GetValueOrDefault(tab)?.Count ?? 0)!);
        house.WaitForPicture();
        var textures = house.place.Host.Roots.SelectMany(root => root.GetComponentsInTree<SpriteRenderer>(withHidden: false))
            .Where(renderer => renderer.Sprite != null).Select(renderer => renderer.Sprite!.Source.Texture)
            // The outlines, too.
            .Concat(house.place.Host.Drawing.Collect().Textures.ToArray()).Distinct();
        return textures.Sum(texture => texture.Width * texture.Height * (texture.HasMipmaps ? 4 / 3.0 : 1) * 4) / (1 << 20);
    }

    /// <summary>Milliseconds for the slowest tab, when all have been open before.</summary>
    public static Figure ChangeTab()
    {
        using var house = NewHouse();
        var (slowest, longest) = ("", 0.0);
        for (var round = 0; round < 3; round++)
        {
            (slowest, longest) = ("", 0);
            foreach (var tab in house.Tabs)
            {
                var watch = Stopwatch.StartNew();
                house.OpenTab(tab);
                if (watch.Elapsed.TotalMilliseconds > longest) (slowest, longest) = (tab, watch.Elapsed.TotalMilliseconds);
                house.place.Run(frames: 2);
            }
        }
        return new(longest, $"to another tab of the box; {slowest} is the slowest");
    }

    /// <summary>Milliseconds for a new decoration that looks for its place in vain.</summary>
    public static double SearchInVain()
    {
        using var house = NewHouse();
        var sofa = house.place.Scene.GetAllItem().First(item => item.itemData.diyType == ItemData.DIY_TYPE.GROUND);
        return Frames.Measure(() =>
        {
            // High above the floor.
            sofa.SetPositionY(30);
            sofa.CheckDIYPlaceArea(needFindPlacePoint: true, ignoreLRUDColl: true, needMoveAnim: false, checkNum: 120, checkDif: 0.02f);
        }).Typical;
    }

    /// <summary>Milliseconds of a step while each finger drags a decoration. What its outlines cost is in the whole frame.</summary>
    public static double Furnish()
    {
        using var house = NewHouse();
        house.Take();
        house.place.Host.Drawing.PaintsOnlyPictures = true;
        return Frames.Measure(house.DragOn).Typical;
    }

    public static double FurnishGarbage()
    {
        using var house = NewHouse();
        house.Take();
        // For some seconds the lists of what meets what still grow.
        return Frames.MeasureGarbage(_ => house.DragOn(), frames: 1000);
    }

    /// <summary>
    /// Milliseconds for a frame while the view moves and everything has its outline. Most of it is the edges and shadows of all that
    /// furniture, which lie over each other.
    /// </summary>
    public static Figure FurnishedFrame()
    {
        using var house = NewHouse();
        var middle = house.place.Scene.GetMapBorder() / 2;
        var frames = Frames.Measure(() =>
        {
            CameraManager.Instance.SetPositionX(middle + 5 * MathF.Sin(house.frame++ / 50f));
            house.StepAndPaint();
        });
        return new(frames.Typical, $"a frame with its picture while the view moves and the box is open: {frames}");
    }

    static Places NewHouse()
    {
        var house = new Places(Cottage);
        SaveManager.Instance.SaveSelectDIYIds(Cottage, SaveManager.houseDIYPackageOrder[..Packs]);
        house.place.Enter(Cottage);
        var scene = house.place.Scene;
        house.place.Tap(scene.houseDIYBox!.btnOpen);
        var rows = house.Tabs.SelectMany(tab => SceneModel.Instance.GetHouseDIYBoxData(tab, scene.houseDIYBox.chosenPackIds) ?? [])
            .Where(row => SceneModel.Instance.GetItemData(row.itemId)!.diyType != ItemData.DIY_TYPE.NULL).ToArray();
        for (var i = 0; i < Furniture; i++)
        {
            var row = rows[i * 7 % rows.Length];
            var data = SceneModel.Instance.GetItemData(row.itemId)!;
            var y = data.hadDIYTransRange ? (data.diyTransWorldMinY + data.diyTransWorldMaxY) / 2 : 1;
            var item = scene.CreateHouseDIYItem(row, null, new(1 + house.chance.NextSingle() * (scene.GetMapBorder() - 2), y))!;
            item.CheckDIYPlaceArea(needFindPlacePoint: true, ignoreLRUDColl: false, needMoveAnim: false, checkNum: 120, checkDif: 0.02f);
            item.UpdateDIYModelY();
        }
        house.RunUnpainted(seconds: 2);
        return house;
    }

    IEnumerable<string> Tabs => SceneModel.Instance.houseDIYConfig.Keys;

    void OpenTab(string name) => place.Scene.houseDIYBox!.InitItemList(name);
}

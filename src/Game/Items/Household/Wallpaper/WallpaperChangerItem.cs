namespace Brambletown.Game;

/// <summary>
/// A roller with a pattern, or with <c>state</c> 1 with its <c>bodyColor</c>. On a wall that spreads as a disc around its head,
/// the wider the longer it lingers. Let go there, it papers the whole wall; anywhere else it is gone. <c>scriptParams</c>: how
/// often its swatch repeats the pattern, across and upward.
/// </summary>
[ScriptType(ItemScriptTypeConst.WALLPAPER_CHANGER), Needs("Model/Wallpaper", "Model/Brush")]
public class WallpaperChangerItem : BaseItem
{
    const int COLOR_TEX_SIZE = 1;

    /// <summary>The disc has its first range for a moment, then grows by so much a second, until it is the wall's pattern.</summary>
    const float FirstRange = 20, GrowsAfter = 0.4f, Growth = 1200, SpreadTime = 4;

    /// <summary>A faster stroke, in units a second, cuts the stay to so many seconds and takes off a share of its speed.</summary>
    const float FastStroke = 5, StayInStroke = 1.6f, StayPerSpeed = 1 / 200f;

    /// <summary>It meets nothing at first, and then with a collider as small as this.</summary>
    const float CollDelay = 0.5f, DraggedCollSize = 0.1f;

    readonly List<Collider> underBrush = [];
    SpriteRenderer spriteRender = null!;
    Node wallpaper = null!, brush = null!;
    Texture? wallpaperTex;
    Vector2 lastTouchPoint;
    Countdown changeCollTimer;
    bool isPlayAnim;

    /// <summary>The wall under its head.</summary>
    public WallpaperItem? targetItem { get; private set; }

    public float stayTimer { get; private set; }

    public Texture? GetWallPaperTex() => wallpaperTex;

    /// <summary>It was let go on a wall, and its pattern still spreads.</summary>
    public bool IsPlayAnim() => isPlayAnim;

    public void StopAnim() => isPlayAnim = false;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (spriteRender, brush) = (Child<SpriteRenderer>(""), Child("Brush"));
        var swatch = Child<SpriteRenderer>("Wallpaper");
        wallpaper = swatch.Node;
        if (itemData.state == 1) LoadColor(swatch);
        else LoadPattern(swatch);
    }

    void LoadColor(SpriteRenderer swatch)
    {
        wallpaperTex = new(COLOR_TEX_SIZE, COLOR_TEX_SIZE, mipmaps: false);
        wallpaperTex.SetPixel(0, 0, itemData.bodyColor);
        // As wide as the square that is drawn there.
        swatch.Sprite = new(wallpaperTex, texelsPerUnit: COLOR_TEX_SIZE / (swatch.Sprite?.Size.X ?? 1));
        spriteRender.Color = itemData.bodyColor;
        brush.GetComponent<SpriteRenderer>()?.Color = itemData.bodyColor;
    }

    void LoadPattern(SpriteRenderer swatch)
    {
        wallpaperTex = swatch.Sprite?.CutOut;
        var repeats = Params;
        if (repeats.Count is not (0 or 2)) return;
        GameUtil.SetRendererMaterialFloat(swatch, ShaderConst.PARAM_REPEAT_X, repeats.Number(0, or: 1));
        GameUtil.SetRendererMaterialFloat(swatch, ShaderConst.PARAM_REPEAT_Y, repeats.Number(1, or: 1));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (changeCollTimer.IsRunning && changeCollTimer.Ends() && !isDestroy)
        {
            SetModelCollSize(DraggedCollSize, DraggedCollSize);
            coll?.Enabled = true;
        }
        if (!isPlayAnim) return;
        stayTimer += Clock.FrameTime;
        isPlayAnim = targetItem != null && stayTimer < SpreadTime;
        if (!isPlayAnim) targetItem?.SetTexture(wallpaperTex);
        UpdateTargetItemScanTexture();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        ResetTargetItem();
    }

    public override void IsDrag(bool val)
    {
        base.IsDrag(val);
        spriteRender.Enabled = wallpaper.Active = !val;
        brush.Active = val;
        if (val)
        {
            changeCollTimer.Start(CollDelay);
            coll?.Enabled = false;
        }
        else ResetTargetItem();
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        var wall = isDrag ? FindWall() : null;
        if (wall != targetItem)
        {
            ResetTargetItem();
            (targetItem, stayTimer) = (wall, 0);
        }
        else if (wall != null) Stay(speed: Vector2.Distance(touchEventData.curPos, lastTouchPoint) / Clock.FrameTime);
        lastTouchPoint = touchEventData.curPos;
        UpdateTargetItemScanTexture();
    }

    /// <summary>Without taps and without the drop decision.</summary>
    public override void TouchUp(TouchEventData touchEventData)
    {
        (isDrag, isWaitCheckDrag, lastTouchEvtData) = (false, false, null);
        Scene.Instance.RemoveDragItem(this);
        if (targetItem?.AttachItem(this, DepthType.Back, AttachType.Place, updatePosition: false, attachTypeIndex: -1) != true)
        {
            PlayDisappearEfc();
            RemoveSelf();
            return;
        }
        isPlayAnim = true;
        zoomAnimType = ZoomAnimType.ZoomOut;
        NoteLocalPosition();
        StopDragSound();
        StopDragEffect();
        depthSystem.SortBaseNode();
    }

    void Stay(float speed)
    {
        stayTimer += Clock.FrameTime;
        if (speed > FastStroke) stayTimer = Math.Max(Math.Min(stayTimer, StayInStroke) - speed * StayPerSpeed, 0);
    }

    WallpaperItem? FindWall()
    {
        Hits.AllAt(brush.Position.XY, LayerConst.TOLU, underBrush);
        WallpaperItem? wall = null;
        foreach (var hit in underBrush)
        {
            if (hit.Node.Name == WallpaperItem.StopSurface) return null;
            if (hit.Node.Name == WallpaperItem.Surface) wall = hit.Node.Parent?.Parent?.GetComponent<WallpaperItem>();
        }
        return wall;
    }

    void UpdateTargetItemScanTexture()
    {
        if (targetItem == null) return;
        var point = CameraManager.Instance.camera!.WorldToScreen(brush.Position);
        targetItem.SetScanTexure(this, wallpaperTex, point.X, point.Y, FirstRange + Math.Max(stayTimer - GrowsAfter, 0) * Growth);
    }

    void ResetTargetItem()
    {
        targetItem?.SetScanTexure(this, null, 0, 0, 0);
        targetItem = null;
    }
}

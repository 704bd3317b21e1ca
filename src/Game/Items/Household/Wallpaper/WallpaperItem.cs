namespace Brambletown.Game;

/// <summary>
/// A wall that rollers paper. It keeps the last one as a hidden child, which is all that is saved of its pattern.
/// <c>scriptParams</c>: its width and height in tiles of 256 pixels; then, for a tinted left and right side, where that ends
/// (0 to 1) and its red, green and blue.
/// </summary>
[ScriptType(ItemScriptTypeConst.WALLPAPER), Needs("Model/Wallpaper")]
public class WallpaperItem : BaseItem
{
    public const string Surface = "Wallpaper", StopSurface = "StopWallpaper";

    const float DEFAULT_VAL = 256;

    /// <summary>A range of 1 is a pixel for each so many of the window's height.</summary>
    const int RangeHeight = 300;

    /// <summary>These patterns hang from the ceiling; all others stand on the floor.</summary>
    static readonly string[] fromTheTop = ["Wallpaper20", "Wallpaper10", "WallpaperA20", "Wallpaper46", "Wallpaper47"];

    Material material = null!;
    Collider[] wallpaperColls = [];
    WallpaperChangerItem? wallpaperChanger;
    float xScale, yScale;

    /// <summary>None while the wall is bare.</summary>
    public Texture? mainTex => material.MainTexture;

    static int rangeScale => Math.Max((int)Device.ScreenSize.Y / RangeHeight, 1);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var meshRender = Child<MeshRenderer>(Surface);
        meshRender.Node.Layer = LayerConst.TOLU;
        model?.Find(StopSurface)?.Layer = LayerConst.TOLU;
        wallpaperColls = [.. meshRender.Node.GetComponentsInTree<Collider>()];
        var bundles = BundleManager.Instance;
        meshRender.Material = material = bundles.NewMaterial(bundles.GetShader(ShaderConst.WALLPAPER)!, meshRender.Material?.MainTexture);
        var values = Params;
        if (values.IsEmpty) return;
        (xScale, yScale) = (values.Number(0), values.Number(1));
        if (values.Count > 5) SetShadow(ShaderConst.PARAM_SHADOW_LEFT, ShaderConst.PARAM_SHADOW_LEFT_COLOR, at: 2);
        if (values.Count == 10) SetShadow(ShaderConst.PARAM_SHADOW_RIGHT, ShaderConst.PARAM_SHADOW_RIGHT_COLOR, at: 6);

        void SetShadow(string edge, string color, int at)
        {
            material.SetFloat(edge, values.Number(at));
            material.SetColor(color, new(values.Int(at + 1) / 255f, values.Int(at + 2) / 255f, values.Int(at + 3) / 255f));
        }
    }

    /// <summary>A wall is never in water, nor grey.</summary>
    public override void LateUpdateRenders() { }

    public override void ResetState()
    {
        base.ResetState();
        wallpaperChanger = childItems.OfType<WallpaperChangerItem>().FirstOrDefault();
        SetTexture(wallpaperChanger?.GetWallPaperTex() ?? mainTex);
    }

    public override void SetColliderEnabled(bool val)
    {
        base.SetColliderEnabled(val);
        foreach (var collider in wallpaperColls) collider.Enabled = val;
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        foreach (var older in childItems.LastFirst)
        {
            if (older == item) continue;
            if (older is WallpaperChangerItem roller) SetTexture(roller.GetWallPaperTex());
            older.RemoveSelf();
        }
        SetChildsModelVisible(false);
        wallpaperChanger = item as WallpaperChangerItem;
        return true;
    }

    public void SetTexture(Texture? texture)
    {
        material.MainTexture = texture;
        SetTiling(texture, ShaderConst.PARAM_REPEAT_X, ShaderConst.PARAM_REPEAT_Y, ShaderConst.PARAM_BOTTOM_TO_TOP_MAIN);
    }

    /// <summary>Shows a roller's pattern in a disc around a point of the screen, or with none ends that.</summary>
    public void SetScanTexure(WallpaperChangerItem roller, Texture? texture, float x, float y, float range)
    {
        // There is one disc only: a pattern that still spreads is finished at once.
        if (wallpaperChanger != roller && wallpaperChanger?.IsPlayAnim() == true)
        {
            SetTexture(wallpaperChanger.GetWallPaperTex());
            wallpaperChanger.StopAnim();
        }
        material.SetTexture(ShaderConst.PARAM_SCAN_TEX, texture);
        material.SetVector(ShaderConst.PARAM_SCAN_CENTER, new(x, y, 0, 0));
        material.SetFloat(ShaderConst.PARAM_SCAN_RANGE, rangeScale * range);
        SetTiling(texture, ShaderConst.PARAM_REPEAT_SEC_X, ShaderConst.PARAM_REPEAT_SEC_Y, ShaderConst.PARAM_BOTTOM_TO_TOP_SEC);
    }

    void SetTiling(Texture? pattern, string repeatX, string repeatY, string isBottomToTop)
    {
        material.SetFloat(isBottomToTop, pattern != null && fromTheTop.Contains(pattern.Name) ? 0 : 1);
        if (pattern == null) return;
        material.SetFloat(repeatX, DEFAULT_VAL / pattern.Width * xScale);
        material.SetFloat(repeatY, DEFAULT_VAL / pattern.Height * yScale);
    }
}

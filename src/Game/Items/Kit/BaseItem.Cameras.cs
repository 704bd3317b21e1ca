namespace Brambletown.Game;

// Items that look at the place themselves: mirrors and cameras.
public partial class BaseItem
{
    const int LargestTarget = 2048;

    /// <summary>
    /// Gives the <see cref="TextureCamera"/> on "Camera" a new target, in pixels. It sees as far as the scene's camera, and from
    /// before all that is dragged; the item's depth changes, so call <see cref="KeepCameraInFront"/> after that.
    /// </summary>
    protected TextureCamera SetUpCamera(int width, int height)
    {
        if (Math.Min(width, height) < 1 || Math.Max(width, height) > LargestTarget) LogBadData($"a camera can't draw {width} x {height} pixels");
        var camera = Child<TextureCamera>("Camera");
        camera.Far = CameraManager.CAMERA_FAR;
        camera.LeftOut = LayerConst.CAMERA_CULL;
        camera.Target = new(Math.Clamp(width, 1, LargestTarget), Math.Clamp(height, 1, LargestTarget), mipmaps: false);
        KeepCameraInFront(camera);
        return camera;
    }

    protected static void KeepCameraInFront(TextureCamera? camera)
    {
        if (camera != null && camera.Node.Depth != ZAxisConst.ITEM_CAMERA_Z) camera.Node.SetZ(ZAxisConst.ITEM_CAMERA_Z);
    }

    /// <summary>Shows a texture on the mesh "Plane", through a material of its own; with a mask, only within that shape.</summary>
    protected void ShowOnPlane(Texture? texture, Sprite? mask = null)
    {
        var bundles = BundleManager.Instance;
        var material = bundles.NewMaterial(bundles.GetShader(mask == null ? ShaderConst.UNLIT : ShaderConst.MASK_UNLIT)!, texture);
        material.SetTexture(ShaderConst.PARAM_MASK_TEX, mask?.CutOut);
        Child<MeshRenderer>("Plane").Material = material;
    }
}

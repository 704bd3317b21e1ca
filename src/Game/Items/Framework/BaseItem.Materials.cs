namespace Brambletown.Game;

// The item's shaders: plain, in water or grey.
public partial class BaseItem
{
    public enum ShaderType { Default, Water, Grey }

    public ShaderType curShaderType;

    /// <summary>What a grey thing was drawn with before, renderer by renderer: grey itself doesn't tell.</summary>
    Material?[][]? colouredMaterials;

    /// <summary>Called when the item enters or leaves water, and by whoever turns it grey. Gives all its renderers that look.</summary>
    public virtual void ChangeShader(ShaderType shaderType, bool needChangeColor, Color color)
    {
        if (shaderType == ShaderType.Grey) colouredMaterials ??= [.. renders.Select(renderer => (Material?[])renderer.Materials.Clone())];
        else BringBackColours();
        UpdateMaterials(shaderType, null, needChangeColor, color, onlyUpdateMeshRender: false);
    }

    void BringBackColours()
    {
        for (var i = 0; i < colouredMaterials?.Length; i++)
            if (renders[i].IsAlive()) renders[i].Materials = colouredMaterials[i];
        colouredMaterials = null;
    }

    /// <summary>
    /// Called by <see cref="ChangeShader"/>, and for skeletons and meshes in every frame in water or grey. Swaps the materials.
    /// </summary>
    /// <param name="shaderType">The look.</param>
    /// <param name="targetShader">This very shader instead.</param>
    /// <param name="needChangeColor">Whether the water tints it.</param>
    /// <param name="color">The tint.</param>
    /// <param name="onlyUpdateMeshRender">Leaves sprites as they are.</param>
    public virtual void UpdateMaterials(ShaderType shaderType, Shader? targetShader, bool needChangeColor, Color color, bool onlyUpdateMeshRender)
    {
        curShaderType = shaderType;
        foreach (var renderer in renders)
        {
            var isMesh = IsMesh(renderer);
            if (!renderer.IsAlive() || onlyUpdateMeshRender && !isMesh) continue;
            if (isMesh)
            {
                var materials = renderer.Materials;
                for (var i = 0; i < materials.Length; i++)
                    if (materials[i]?.MainTexture is { } texture) materials[i] = InShader(materials[i]!, texture);
            }
            else renderer.Material = InShader(renderer.Material, null);
            if (needChangeColor) GameUtil.SetRendererMaterialColor(renderer, ShaderConst.PARAM_WATER_COLOR, color);
        }

        Material? InShader(Material? material, Texture? texture)
        {
            var now = material?.Shader ?? Shader.Unlit;
            var shader = targetShader ?? GetChangeShader(shaderType, now.Name);
            return shader == null || shader == now ? material : BundleManager.Instance.GetMaterial(shader, texture);
        }
    }

    /// <summary>These bring their textures in their materials. Figures with a skeleton start from their own ones in each frame.</summary>
    static bool IsMesh(Renderer renderer) => renderer is SkeletalAnimation or MeshRenderer;

    /// <summary>The same shader for another look; none where there is no such thing.</summary>
    static Shader? GetChangeShader(ShaderType shaderType, string shaderName)
    {
        var name = (shaderType, shaderName) switch
        {
            (ShaderType.Grey, _) => ShaderConst.GREY,
            (ShaderType.Water, ShaderConst.UNLIT) => ShaderConst.WATER_UNLIT,
            (ShaderType.Water, ShaderConst.LIT) => ShaderConst.WATER,
            (ShaderType.Water, ShaderConst.FILL_LIT) => ShaderConst.WATER_FILL,
            (ShaderType.Default, ShaderConst.WATER_UNLIT) => ShaderConst.UNLIT,
            (ShaderType.Default, ShaderConst.WATER) => ShaderConst.LIT,
            (ShaderType.Default, ShaderConst.WATER_FILL) => ShaderConst.FILL_LIT,
            _ => null,
        };
        return name == null ? null : BundleManager.Instance.GetShader(name);
    }

    public void SetRendersShader(string shaderName)
    {
        var material = BundleManager.Instance.GetMaterial(BundleManager.Instance.GetShader(shaderName));
        foreach (var renderer in renders)
            if (renderer.IsAlive()) renderer.Material = material;
    }

    public void UpdateMaterialWaterData(bool onlyUpdateMeshRender)
    {
        foreach (var renderer in renders)
        {
            if (!renderer.IsAlive() || onlyUpdateMeshRender && !IsMesh(renderer)) continue;
            var values = GameUtil.GetMaterialPropertyBlock(renderer);
            values.SetFloat(ShaderConst.PARAM_WATER_HEIGHT, waterHeight);
            if (needChangeColor) values.SetColor(ShaderConst.PARAM_WATER_COLOR, waterColor);
            GameUtil.SetMaterialPropertyBlock(renderer, values);
        }
    }

    /// <summary>
    /// The last step of <see cref="LateTick"/>: keeps skeletons and meshes in the look of water or grey. Not called at rest.
    /// </summary>
    public virtual void LateUpdateRenders()
    {
        if (curShaderType == ShaderType.Default && !inWater) return;
        // The tint comes with the other values of the water.
        UpdateMaterials(curShaderType, null, needChangeColor: false, waterColor, onlyUpdateMeshRender: true);
        UpdateMaterialWaterData(onlyUpdateMeshRender: true);
    }
}

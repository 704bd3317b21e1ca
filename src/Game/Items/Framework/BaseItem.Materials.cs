namespace Brambletown.Game;

// The item's shaders: plain, in water or grey.
public partial class BaseItem
{
    public enum ShaderType { Default, Water, Grey }

    public ShaderType curShaderType;

    public virtual void ChangeShader(ShaderType shaderType, bool needChangeColor, Color color)
    {
    }

    public virtual void UpdateMaterials(ShaderType shaderType, Shader? targetShader, bool needChangeColor, Color color, bool onlyUpdateMeshRender)
    {
    }

    public virtual void LateUpdateRenders()
    {
    }
}

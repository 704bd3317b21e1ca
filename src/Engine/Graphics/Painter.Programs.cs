/*
 * Turns shader text into linked OpenGL programs. Build compiles the shared vertex text and the
 * given fragment text, each behind the Head that suits the driver, then links them and looks up
 * the uniforms. A failure at either stage throws with the driver's log.
 */
using Silk.NET.OpenGL;

namespace Brambletown.Engine;

sealed unsafe partial class Painter
{
    readonly record struct Program(uint Id, int View, int Layers, int Time, int Paper);

    Program Build(string text)
    {
        var vertex = Compile(ShaderType.VertexShader, ShaderText.Vertex);
        var fragment = Compile(ShaderType.FragmentShader, text);
        var program = gl.CreateProgram();
        gl.AttachShader(program, vertex);
        gl.AttachShader(program, fragment);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new NotSupportedException($"The graphics driver can't link a program: {gl.GetProgramInfoLog(program)}");
        // Still attached, the shaders are only marked here, and go when the program is deleted.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        // Uniform1 writes to the program in use, so this must precede the loop, which ties
        // pictures[i] to texture unit i. The program stays in use afterwards.
        gl.UseProgram(program);
        for (var i = 0; i < Batch.MostTextures; i++) gl.Uniform1(gl.GetUniformLocation(program, $"pictures[{i}]"), i);
        return new(program, gl.GetUniformLocation(program, "view"), gl.GetUniformLocation(program, "layers"), gl.GetUniformLocation(program, "time"),
            gl.GetUniformLocation(program, "paper"));
    }

    uint Compile(ShaderType type, string text)
    {
        var shader = gl.CreateShader(type);
        // GLSL wants #version before all else, so the text mustn't bring its own.
        gl.ShaderSource(shader, Head + text);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new NotSupportedException($"The graphics driver can't read a program: {gl.GetShaderInfoLog(shader)}");
        return shader;
    }

    string Head => (isGles, isSoftware) switch
    {
        (true, false) => "#version 300 es\n" + Precision,
        (true, true) => "#version 320 es\n" + Precision,
        (false, false) => "#version 330 core\n",
        (false, true) => "#version 330 core\n#extension GL_ARB_gpu_shader5 : enable\n",
    };

    /// <summary>
    /// GLSL ES fragment shaders have no default precision for floats.
    /// </summary>
    const string Precision = "precision highp float;\nprecision highp int;\nprecision mediump sampler2D;\n";
}

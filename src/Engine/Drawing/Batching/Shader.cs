/*
 * Builds a MonoGame effect in memory from two GLSL sources. Load has Pack write the bytes and
 * gives them to the effect's constructor, which reads them strictly in sequence: constant buffer,
 * shaders, parameters, technique. Nothing in the stream marks a field, so a value of another width
 * or in another place shifts all that follows.
 */
using System.Text;
using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>
/// The one shader of the game. MonoGame's effect file holds plain GLSL where OpenGL draws, so it is put together here,
/// and no shader compiler is needed.
/// </summary>
internal static class Shader
{
    /// <summary>
    /// A corner brings only x and y; OpenGL fills in z = 0 and w = 1, so the dot products also
    /// apply the matrix's translation. MonoGame sets posFixup itself.
    /// </summary>
    private const string Vertex = """
        uniform vec4 vs_uniforms_vec4[4];
        uniform vec4 posFixup;
        attribute vec4 place, texel, tint, shade;
        varying vec4 vTint, vShade;
        varying vec2 vTexel;
        void main()
        {
            gl_Position = vec4(dot(place, vs_uniforms_vec4[0]), dot(place, vs_uniforms_vec4[1]), 0.0, 1.0);
            gl_Position.y *= posFixup.y;
            gl_Position.xy += posFixup.zw;
            vTint = tint;
            vShade = shade;
            vTexel = texel.xy;
        }
        """;

    // White becomes the tint and black the shade. That colours pictures, bleaches them, and gives letters, which are
    // white on their black outline, both of their colours.
    private const string Pixel = """
        #ifdef GL_ES
        precision mediump float;
        #endif
        uniform sampler2D ps_s0;
        varying vec4 vTint, vShade;
        varying vec2 vTexel;
        void main()
        {
            vec4 c = texture2D(ps_s0, vTexel);
            vec3 rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), vShade.a);
            gl_FragColor = vec4(rgb * (vTint.rgb - vShade.rgb) + c.a * vShade.rgb, c.a * vTint.a);
        }
        """;

    /// <summary>
    /// Usage and index must match QuadCorner.Declaration, and the names the attributes in the
    /// vertex code.
    /// </summary>
    private static readonly (string Name, VertexElementUsage Usage, byte Index)[] inputs =
    [
        ("place", VertexElementUsage.Position, 0),
        ("texel", VertexElementUsage.TextureCoordinate, 0),
        ("tint", VertexElementUsage.Color, 0),
        ("shade", VertexElementUsage.Color, 1),
    ];

    public static Effect Load(GraphicsDevice device) => new(device, Pack());

    /// <summary>Writes an effect file, version 11, with one technique, one matrix "View" and one texture.</summary>
    private static byte[] Pack()
    {
        const byte Matrix = 2, Texture = 3;
        const byte Single = 3, Texture2D = 7;

        var stream = new MemoryStream();
        var writer = new BinaryWriter(stream);
        writer.Write("MGFX\x0b\0"u8);
        writer.Write(0x56495645);

        // One constant buffer of 64 bytes, four vec4 of 16 each, named like the uniform it fills.
        // It holds one parameter, number 0 (View), at offset 0.
        writer.Write(1);
        writer.Write("vs_uniforms_vec4");
        writer.Write((short)64);
        writer.Write(1);
        writer.Write(0);
        writer.Write((short)0);

        // The order numbers the shaders: pixel 0, vertex 1. The pass below refers to them by these
        // numbers.
        writer.Write(2);
        WriteCode(isVertex: false, Pixel);
        writer.Write((byte)1);
        writer.Write([0, 0, 0, 0]);
        writer.Write("ps_s0");
        // The sampler takes its texture from parameter 1, Picture.
        writer.Write((byte)1);
        writer.Write([0, 0]);
        WriteCode(isVertex: true, Vertex);
        // No samplers, one constant buffer, which is number 0, then the count of attributes.
        writer.Write([0, 1, 0, (byte)inputs.Length]);

        foreach (var input in inputs)
        {
            writer.Write(input.Name);
            writer.Write([(byte)input.Usage, input.Index, 0, 0]);
        }

        writer.Write(2);
        WriteParameter(Matrix, Single, "View", 4);
        // The matrix's starting value, 16 floats of zero; a texture parameter has none.
        writer.Write(new byte[64]);
        WriteParameter(Texture, Texture2D, "Picture", 0);

        writer.Write(1);
        writer.Write("all");
        writer.Write(0);
        writer.Write(1);
        writer.Write("");
        writer.Write(0);
        // Vertex shader 1, then pixel shader 0.
        writer.Write(1);
        writer.Write(0);
        writer.Write([0, 0, 0]);
        writer.Write("MGFX"u8);
        return stream.ToArray();

        void WriteCode(bool isVertex, string code)
        {
            writer.Write(isVertex);
            writer.Write("");
            writer.Write("main");
            // The length counts the closing zero, and equals the bytes written only while the code
            // is pure ASCII.
            writer.Write(code.Length + 1);
            writer.Write(Encoding.ASCII.GetBytes(code + "\0"));
        }

        void WriteParameter(byte kind, byte type, string name, byte size)
        {
            writer.Write([kind, type]);
            writer.Write(name);
            writer.Write("");
            writer.Write(0);
            writer.Write([size, size]);
            // Eight bytes stand for two empty counts, array elements and struct members.
            writer.Write(0L);
        }
    }
}

/*
 * Compiles the vertex and fragment programs into one shader and feeds it the values that hold for
 * a whole drawing pass. The constructor links the two texts, ties the samplers to their texture
 * slots and looks up the two uniforms that change later. After that a caller goes through Use
 * first and then Look, because uniforms are written to whichever program is current. What differs
 * from quad to quad travels in the vertices instead, so quads with different effects can share a
 * draw call.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>The one program that all quads are drawn by; glyphs cost a second texture, so it comes without them too.</summary>
public sealed unsafe class PageShader : IDisposable
{
    /// <summary>
    /// The view runs from -4.5 to 4.5 across and from -8 to 8 upwards, so a corner at (4.5, 8)
    /// lands on (1, 1), the edge of clip space. In effect, x is a hue turn as a share of a full
    /// circle: 0.25 gives the wheel (0, 1), a quarter turn. Above 0.998 it means added light
    /// instead. y is the strength of the flash, z that of the grey, and w picks the branch: above
    /// 0.998 a plain colour, near 0 the picture, between them the threshold of a glyph's edge.
    /// </summary>
    private const string Corners = """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec4 effect;
        out vec2 at;
        out vec4 tint;
        flat out vec4 how;
        flat out vec2 wheel;
        uniform float flip;
        void main() {
            at = uv;
            tint = colour;
            how = effect;
            wheel = vec2(cos(effect.x * 6.28319), sin(effect.x * 6.28319));
            gl_Position = vec4(flip * place.x / 4.5, place.y / 8.0, 0.0, 1.0);
        }
        """;

    // The pictures' colours are multiplied with their opacity, so added light is only a picture without opacity.
    private const string Pixels = """
        in vec2 at;
        in vec4 tint;
        flat in vec4 how;
        flat in vec2 wheel;
        out vec4 result;
        uniform sampler2D picture;
        uniform sampler2D glyphs;
        uniform float light;
        vec3 turned(vec3 colour) {
            vec3 grey = vec3(0.57735);
            return colour * wheel.x + cross(grey, colour) * wheel.y + grey * dot(grey, colour) * (1.0 - wheel.x);
        }
        // A flash is light that falls on a thing: bright parts blaze in their own colour, lines and shadows stay, and one sees who was hit.
        vec3 struck(vec4 seen) {
            float bright = max(max(seen.r, seen.g), seen.b) / max(seen.a, 0.004);
            float heat = how.y * smoothstep(0.12, 0.5, bright);
            vec3 lit = min(seen.rgb * (1.0 + 1.2 * heat) + seen.a * 0.22 * heat, seen.aaa);
            // What is white already has nothing to gain: it glows like hot metal instead.
            float pale = smoothstep(0.62, 0.9, min(min(seen.r, seen.g), seen.b) / max(seen.a, 0.004));
            return lit * mix(vec3(1.0), vec3(1.0, 0.74, 0.36), pale * how.y);
        }
        void main() {
            vec4 seen;
            if (how.w > 0.998) seen = vec4(mix(tint.rgb, vec3(1.0), how.y), 1.0);
        #ifdef GLYPHS
            else if (how.w > 0.001) {
                vec2 step = vec2(length(dFdx(at)), length(dFdy(at))) * float(textureSize(glyphs, 0).x);
                float soft = clamp((step.x + step.y) * 0.5 / 32.0 * 1.1, 0.01, min(0.3, how.w));
                float distance = texture(glyphs, at).r;
                seen = vec4(tint.rgb, 1.0) * smoothstep(how.w - soft, how.w + soft, distance);
            }
        #endif
            else {
                seen = texture(picture, at);
                if (how.x > 0.001 && how.x < 0.998) seen.rgb = clamp(turned(seen.rgb), 0.0, seen.a);
                seen.rgb = mix(seen.rgb, vec3(dot(seen.rgb, vec3(0.299, 0.587, 0.114))), how.z);
                seen.rgb *= tint.rgb;
                if (how.y > 0.001) seen.rgb = struck(seen);
            }
            seen *= tint.a;
            if (how.x > 0.998) seen.a = 0.0;
            result = vec4(seen.rgb * light, seen.a);
        }
        """;

    private readonly uint _id;
    private readonly int _flip, _light;

    public PageShader(bool withGlyphs)
    {
        // GLSL wants the version ahead of everything but comments and blanks, so the fragment text
        // carries none of its own and the define is slipped in after it.
        _id = Compile(Corners, "#version 330\n" + (withGlyphs ? "#define GLYPHS\n" : "") + Pixels);
        Rlgl.EnableShader(_id);
        SetSlot("picture", 0);
        // Without GLYPHS nothing reads this sampler, and a driver may drop it from the program.
        if (withGlyphs) SetSlot("glyphs", 1);
        (_flip, _light) = (PlaceOf("flip"), PlaceOf("light"));
        // Uniforms start at zero, which would squeeze each quad into a line without width and
        // paint it black.
        Look(flip: 1, light: 1);
        Rlgl.DisableShader();
    }

    /// <summary>How all is drawn from now on: mirrored when the first is -1, darker when the second is below 1. The program has to be in use.</summary>
    public void Look(float flip, float light)
    {
        const int number = 0;
        Rlgl.SetUniform(_flip, &flip, number, 1);
        Rlgl.SetUniform(_light, &light, number, 1);
    }

    public void Use() => Rlgl.EnableShader(_id);

    public void Dispose() => Rlgl.UnloadShaderProgram(_id);

    private static uint Compile(string corners, string pixels)
    {
        var (first, second) = (Marshal.StringToCoTaskMemUTF8(corners), Marshal.StringToCoTaskMemUTF8(pixels));
        var id = Rlgl.LoadShaderCode((sbyte*)first, (sbyte*)second);
        Marshal.FreeCoTaskMem(first);
        Marshal.FreeCoTaskMem(second);
        // On a failed build rlgl can hand back its own default program, whose id is not 0; drawing
        // would go on, but without these effects.
        if (id == 0 || id == Rlgl.GetShaderIdDefault()) throw new InvalidOperationException("The graphics driver refused the game's shader");
        return id;
    }

    private void SetSlot(string name, int slot)
    {
        // This is rlgl's number for an int uniform, the type by which a sampler is given its slot.
        const int wholeNumber = 4;
        Rlgl.SetUniform(PlaceOf(name), &slot, wholeNumber, 1);
    }

    /// <summary>
    /// Gives -1 for a name the linked program does not use, and OpenGL silently ignores values set
    /// there.
    /// </summary>
    private int PlaceOf(string name)
    {
        var text = Marshal.StringToCoTaskMemUTF8(name);
        var place = Rlgl.GetLocationUniform(_id, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return place;
    }
}

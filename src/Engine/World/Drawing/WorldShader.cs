using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The one shader of the 3D world, in the variants that are named by its defines:
/// BONES more than one place for a mesh; PLAIN light computed at the corners, for slow machines; SHADOWS a shadow map;
/// HOLES pictures with clear parts and things that fade away; CLEAR see-through things, without light, with BLURRED a soft picture outside
/// of another one; SHAPE only where something is, for shadows; SKY; COPY a picture over the whole view, with RUSH blurred by speed, with
/// SOFTEN smoothed at its edges. All lighting squares the colours first and takes the root at the end.
/// </summary>
sealed unsafe class WorldShader : IDisposable
{
    /// <summary>The part of the sunlight that the clouds let through to a place.</summary>
    const string CloudCode = """
        float Clouds(vec3 p)
        {
            vec2 q = p.xz * 0.045 + vec2(0.10, 0.07) * scene[0].w;
            float cloud = sin(q.x + 1.7 * sin(q.y * 0.8)) * sin(q.y * 1.3 + 1.1 * sin(q.x * 0.7));
            return 1.0 - scene[1].w * smoothstep(0.15, 0.65, cloud);
        }

        """;

    const string VertexCode = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 normal;
        layout(location = 2) in vec2 uv;
        layout(location = 3) in vec4 color;
        layout(location = 4) in vec4 data;
        uniform vec4 clip[4], scene[9], paint[3];
        #ifdef BONES
        uniform vec4 bones[60];
        #else
        uniform vec4 bones[3];
        #endif
        #define eye scene[0].xyz
        #define time scene[0].w
        #define sun scene[1].xyz
        #define bend scene[8].xyz
        out vec2 place;
        #if defined(PLAIN) || defined(CLEAR)
        out vec4 lit;
        out float haze;
        #else
        out vec4 surface;
        out vec3 world, facing;
        out float gloss, away;
        #endif

        #ifdef PLAIN
        CLOUDS
        #endif
        float Haze(float away) { return min(1.0 - exp(-pow(max(0.0, away - scene[7].x) * scene[7].y, 1.5)), scene[7].z); }

        void main()
        {
        #ifdef COPY
            place = uv;
            gl_Position = vec4(position.xy, 0.0, 1.0);
            return;
        #endif
            vec4 p = vec4(position, 1.0);
            int bone = 0;
        #ifdef BONES
            bone = int(data.x * 127.0 + 0.5) * 3;
        #else
            if (data.z > 0.0) p.y += abs(sin(scene[0].w * 5.5 + data.w * 6.2832)) * data.z;
            else if (data.z < 0.0) p.x += sin(scene[3].w + data.w * 6.2832 + p.y * 0.4) * data.z;
        #endif
            vec4 w = vec4(dot(bones[bone], p), dot(bones[bone + 1], p), dot(bones[bone + 2], p), 1.0);
            vec3 n = vec3(dot(bones[bone].xyz, normal.xyz), dot(bones[bone + 1].xyz, normal.xyz), dot(bones[bone + 2].xyz, normal.xyz));
            place = uv + paint[2].xy;
        #ifdef SKY
            w.xyz = p.xyz + eye;
        #elif !defined(SHAPE)
            vec3 straight = w.xyz;
            float beyond = max(0.0, w.z - eye.z - bend.z);
            w.xy += bend.xy * beyond * beyond;
            float distance = length(w.xyz - eye);
        #endif
            gl_Position = vec4(dot(clip[0], w), dot(clip[1], w), dot(clip[2], w), dot(clip[3], w));
        #ifdef SKY
            gl_Position.z = gl_Position.w;
        #elif defined(CLEAR)
            lit = vec4(color.rgb * paint[0].rgb, color.a * paint[0].a);
            haze = Haze(distance);
        #elif defined(PLAIN)
            n = normalize(n);
            vec3 v = normalize(eye - straight);
            vec3 base = color.rgb * paint[0].rgb;
            float day = smoothstep(-0.12, 0.62, dot(n, sun)) * (1.0 - paint[1].a) * Clouds(straight), up = n.y * 0.5 + 0.5, g = data.y;
            vec3 light = scene[2].rgb * day + mix(scene[4].rgb, scene[3].rgb, up);
            if (g < 0.0) light = mix(light, vec3(1.25), -g);
            lit.rgb = base * base * light + paint[1].rgb;
            lit.a = 0.0;
            if (g > 0.0)
            {
                vec3 r = reflect(-v, n);
                lit.a = g * (0.40 * smoothstep(0.30, 0.42, r.y) * (1.0 - smoothstep(0.66, 0.80, r.y))
                    + 0.5 * day * pow(max(dot(r, sun), 0.0), 12.0));
            }
            haze = Haze(distance);
        #elif !defined(SHAPE)
            surface = vec4(color.rgb * paint[0].rgb, 1.0);
            world = straight;
            facing = n;
            gloss = data.y;
            away = distance;
        #endif
        }
        """;

    const string FragmentCode = """
        in vec2 place;
        out vec4 seen;
        uniform sampler2D picture;
        uniform vec4 scene[9], paint[3];
        #define eye scene[0].xyz
        #define sun scene[1].xyz
        #if defined(PLAIN) || defined(CLEAR)
        in vec4 lit;
        in float haze;
        #else
        in vec4 surface;
        in vec3 world, facing;
        in float gloss, away;
        #endif

        #ifdef BLURRED
        // What is dark already.
        uniform sampler2D shadowMap;
        #endif
        #ifdef SHADOWS
        CLOUDS
        uniform sampler2D shadowMap, wideShadowMap;
        uniform vec4 shadowClip[4], wideShadowClip[4];
        // Pixels of a map each way; how far from its surface a point is tested, in the near map and in the wide one.
        uniform vec3 shadowSize;
        vec3 OnMap(vec4 clip[4], vec3 p)
        {
            vec4 at = vec4(p, 1.0);
            return vec3(dot(clip[0], at), dot(clip[1], at), dot(clip[2], at)) * 0.5 + 0.5;
        }
        float Rim(vec3 c) { return c.z > 1.0 ? 1.0 : max(abs(c.x - 0.5), abs(c.y - 0.5)); }
        float Lit(float z, vec2 at) { return step(z, texture(shadowMap, at).r); }
        float WideLit(vec3 p, vec3 n)
        {
            if (shadowSize.z == 0.0) return 1.0;
            vec3 c = OnMap(wideShadowClip, p + n * shadowSize.z);
            float edge = Rim(c), one = 1.0 / shadowSize.x;
            if (edge > 0.5) return 1.0;
            vec2 t = c.xy * shadowSize.x - 0.5, f = fract(t), b = (floor(t) + 0.5) * one;
            vec4 lit = vec4(texture(wideShadowMap, b).r, texture(wideShadowMap, b + vec2(one, 0.0)).r,
                texture(wideShadowMap, b + vec2(0.0, one)).r, texture(wideShadowMap, b + vec2(one, one)).r);
            lit = step(vec4(c.z - 0.0015), lit);
            return mix(mix(mix(lit.x, lit.y, f.x), mix(lit.z, lit.w, f.x), f.y), 1.0, smoothstep(0.44, 0.5, edge));
        }
        float Sunlit(vec3 p, vec3 n)
        {
            vec3 c = OnMap(shadowClip, p + n * shadowSize.y);
            float edge = Rim(c);
            if (edge > 0.5) return WideLit(p, n);
            float z = c.z - 0.0012, one = 1.0 / shadowSize.x, sum = 0.0;
            vec2 t = c.xy * shadowSize.x - 0.5, f = fract(t), b = (floor(t) + 0.5) * one;
            vec4 wx = vec4(1.0 - f.x, 1.0, 1.0, f.x) / 3.0, wy = vec4(1.0 - f.y, 1.0, 1.0, f.y) / 3.0;
            for (int y = 0; y < 4; y++)
                sum += wy[y] * dot(wx, vec4(Lit(z, b + vec2(-one, (y - 1) * one)), Lit(z, b + vec2(0.0, (y - 1) * one)),
                    Lit(z, b + vec2(one, (y - 1) * one)), Lit(z, b + vec2(2.0 * one, (y - 1) * one))));
            return edge < 0.44 ? sum : mix(sum, WideLit(p, n), smoothstep(0.44, 0.5, edge));
        }
        #endif

        #ifdef HOLES
        // Opacity by leaving out pixels in an even pattern; what is half clear in the picture has an edge there.
        vec3 Cut(vec4 t, float opacity)
        {
            int x = int(gl_FragCoord.x), y = int(gl_FragCoord.y), other = x ^ y;
            int order = (other & 1) * 8 + (y & 1) * 4 + (other & 2) + ((y & 2) >> 1);
            if (t.a < 0.5 || opacity < (float(order) + 0.5) / 16.0) discard;
            return t.rgb / t.a;
        }
        #define CUT(t) Cut(t, paint[0].a)
        #else
        #define CUT(t) (t).rgb
        #endif

        vec3 Develop(vec3 c)
        {
            c = max(vec3(0.0), mix(vec3(dot(c, vec3(0.3, 0.55, 0.15))), c, 1.10));
            return sqrt(c * (1.0 + c * 0.05) / (1.0 + c * 0.18));
        }

        void main()
        {
        #ifdef SHAPE
            seen = vec4(1.0);
        #elif defined(SKY)
            seen = vec4(texture(picture, vec2(place.x, clamp(place.y, 0.002, 0.998))).rgb, 1.0);
        #elif defined(SOFTEN)
            // Where brightness changes, a pixel takes something of its neighbours, and nowhere else.
            // Single pixels are much cheaper than smooth samples where the processor draws, and green tells enough.
            ivec2 at = clamp(ivec2(gl_FragCoord.xy), ivec2(1), textureSize(picture, 0) - 2);
            #define NEAR(x, y) texelFetch(picture, at + ivec2(x, y), 0).rgb
            vec3 here = NEAR(0, 0), a = NEAR(-1, 0), b = NEAR(1, 0), c = NEAR(0, -1), d = NEAR(0, 1);
            float least = min(min(a.g, b.g), min(c.g, d.g)), most = max(max(a.g, b.g), max(c.g, d.g));
            seen = vec4(most - least < max(0.03, most * 0.10) ? here : here * 0.4 + (a + b + c + d) * 0.15, 1.0);
        #elif defined(RUSH)
            vec2 d = place - vec2(0.55, 0.50);
            float rush = paint[0].x * smoothstep(0.20, 0.62, length(d * vec2(0.72, 1.0))) * mix(1.0, 0.45, smoothstep(0.55, 0.75, place.y));
            float grain = fract(52.9829 * fract(dot(gl_FragCoord.xy, vec2(0.06711, 0.00584))));
            seen = vec4(0.0);
            for (int i = 0; i < 8; i++) seen += texture(picture, place - d * ((float(i) + grain) / 8.0) * 0.075 * rush) / 8.0;
        #elif defined(COPY)
            seen = texture(picture, place);
        #elif defined(CLEAR)
        #ifdef BLURRED
            // Between the pixels, twice: a coarse picture shows no steps.
            vec2 one = paint[2].zw * 0.6;
            vec4 t = 0.5 * (texture(picture, place - one) + texture(picture, place + one)) * (1.0 - texture(shadowMap, place).r);
        #else
            vec4 t = texture(picture, place);
        #endif
            seen = vec4(mix(t.rgb * lit.rgb, scene[5].rgb * t.a, haze), t.a) * lit.a;
        #elif defined(PLAIN)
            vec3 t = CUT(texture(picture, place));
            vec3 c = t * t * lit.rgb + lit.a * scene[3].rgb;
            seen = vec4(Develop(mix(c, scene[5].rgb * scene[5].rgb, haze)), 1.0);
        #else
            vec3 a = surface.rgb * CUT(texture(picture, place));
            a *= a;
            vec3 n = normalize(facing), v = normalize(eye - world);
            float up = n.y * 0.5 + 0.5, day = smoothstep(-0.12, 0.62, dot(n, sun));
        #ifdef SHADOWS
            if (day > 0.0) day *= Sunlit(world, n) * Clouds(world);
        #endif
            vec3 c = a * (scene[2].rgb * day + mix(scene[4].rgb, scene[3].rgb, up)) + paint[1].rgb;
            if (gloss < 0.0) c = mix(c, a * 1.25, -gloss);
            float shine = max(gloss, 0.0);
            c += scene[3].rgb * pow(1.0 - max(dot(n, v), 0.0), 3.5) * (0.16 + 0.6 * shine) * up * (0.35 + 0.65 * day);
            if (gloss > 0.0)
            {
                vec3 h = normalize(sun + v), r = reflect(-v, n);
                c += scene[2].rgb * pow(max(dot(n, h), 0.0), 24.0 + 90.0 * gloss) * gloss * 0.55 * day;
                c += scene[3].rgb * gloss * 0.55 * smoothstep(0.30, 0.42, r.y) * (1.0 - smoothstep(0.66, 0.80, r.y));
            }
            float haze = min(1.0 - exp(-pow(max(0.0, away - scene[7].x) * scene[7].y, 1.5)), scene[7].z);
            vec3 far = mix(scene[5].rgb, scene[6].rgb, pow(max(dot(-v, sun), 0.0), 4.0));
            seen = vec4(Develop(mix(c, far * far, haze)), 1.0);
        #endif
        }
        """;

    readonly uint program;
    readonly int clip, scene, paint, bones, picture, shadowMap, wideShadowMap, shadowClip, wideShadowClip, shadowSize;

    public WorldShader(params ReadOnlySpan<string> defines)
    {
        var head = "#version 330\n";
        static string Fill(string code) => code.Replace("CLOUDS", CloudCode);
        foreach (var define in defines) head += $"#define {define}\n";
        var (vertex, fragment) =
            (Marshal.StringToCoTaskMemUTF8(head + Fill(VertexCode)), Marshal.StringToCoTaskMemUTF8(head + Fill(FragmentCode)));
        program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        Marshal.FreeCoTaskMem(vertex);
        Marshal.FreeCoTaskMem(fragment);
        if (program == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The graphics driver refuses the world's shader ({head.ReplaceLineEndings(" ")})");
        (clip, scene, paint, bones) = (Find("clip"), Find("scene"), Find("paint"), Find("bones"));
        (picture, shadowMap, shadowClip, shadowSize) = (Find("picture"), Find("shadowMap"), Find("shadowClip"), Find("shadowSize"));
        (wideShadowMap, wideShadowClip) = (Find("wideShadowMap"), Find("wideShadowClip"));
    }

    public void Use(in View view, ReadOnlySpan<Vector4> sceneValues)
    {
        Rlgl.EnableShader(program);
        Set(clip, [view.clipX, view.clipY, view.clipZ, view.clipW]);
        Set(scene, sceneValues);
        Set(picture, 0);
    }

    /// <summary>The near map lies in this texture unit and the wide one in the next.</summary>
    public void UseShadows(in View near, in View wide, int unit, Vector3 size)
    {
        if (shadowMap < 0) return;
        Set(shadowMap, unit);
        Set(wideShadowMap, unit + 1);
        Set(shadowClip, [near.clipX, near.clipY, near.clipZ, near.clipW]);
        Set(wideShadowClip, [wide.clipX, wide.clipY, wide.clipZ, wide.clipW]);
        Rlgl.SetUniform(shadowSize, &size, (int)ShaderUniformDataType.Vec3, 1);
    }

    public void SetPaint(ReadOnlySpan<Vector4> values) => Set(paint, values);
    public void SetBones(ReadOnlySpan<Vector4> rows) => Set(bones, rows);
    public void Dispose() => Rlgl.UnloadShaderProgram(program);

    int Find(string name)
    {
        var text = Marshal.StringToCoTaskMemUTF8(name);
        var found = Rlgl.GetLocationUniform(program, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return found;
    }

    static void Set(int location, ReadOnlySpan<Vector4> values)
    {
        if (location < 0) return;
        fixed (Vector4* from = values) Rlgl.SetUniform(location, from, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    static void Set(int location, int value)
    {
        if (location >= 0) Rlgl.SetUniform(location, &value, (int)ShaderUniformDataType.Int, 1);
    }
}

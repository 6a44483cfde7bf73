using System.Numerics;

namespace Engine;

/// <summary>Where a camera stands, what it looks at, and its vertical angle of view in degrees for a 9:16 window.</summary>
public readonly record struct Shot(Vector3 position, Vector3 target, float angle, Vector3 up, float near = 0.2f, float far = 450)
{
    public Shot(Vector3 position, Vector3 target, float angle) : this(position, target, angle, Vector3.UnitY) { }

    /// <summary>By angles in degrees: x pitches down, y turns right, z rolls to the left.</summary>
    public static Shot Turned(Vector3 position, Vector3 angles, float angle)
    {
        var turn = Matrix4x4.CreateRotationZ(angles.Z * MathF.PI / 180) * Matrix4x4.CreateRotationX(angles.X * MathF.PI / 180)
            * Matrix4x4.CreateRotationY(angles.Y * MathF.PI / 180);
        return new(position, position + Vector3.TransformNormal(Vector3.UnitZ * 10, turn), angle,
            Vector3.TransformNormal(Vector3.UnitY, turn));
    }

    /// <summary>From a distance all round a point; the angles as for <see cref="Turned"/>.</summary>
    public static Shot Around(Vector3 point, Vector3 angles, float distance, float angle)
    {
        var shot = Turned(default, angles, angle);
        var forward = Vector3.Normalize(shot.target);
        return shot with { position = point - forward * distance, target = point + forward };
    }

    /// <summary>
    /// Keeps a point at a place of the picture, 0 to 1 from its upper left corner, and at a distance.
    /// </summary>
    public static Shot Framing(Vector3 point, Vector2 screen, float distance, Vector3 angles, float angle)
    {
        var shot = Turned(default, angles, angle);
        var forward = Vector3.Normalize(shot.target);
        var high = 2 * distance * MathF.Tan(angle * MathF.PI / 360);
        var right = Vector3.Cross(shot.up, forward);
        var position = point - forward * distance - right * ((screen.X - 0.5f) * high * 9 / 16) + shot.up * ((screen.Y - 0.5f) * high);
        return shot with { position = position, target = position + shot.target };
    }

    public static Shot Mix(in Shot a, in Shot b, float part) => new(
        Vector3.Lerp(a.position, b.position, part), Vector3.Lerp(a.target, b.target, part),
        a.angle + (b.angle - a.angle) * part, Vector3.Lerp(a.up, b.up, part),
        a.near + (b.near - a.near) * part, a.far + (b.far - a.far) * part);

    /// <summary>
    /// As <see cref="Mix"/>, but the camera walks around a point instead of through it, and doesn't lose sight of it.
    /// </summary>
    public static Shot MixAround(in Shot a, in Shot b, float part, Vector3 point)
    {
        var (from, to) = (Polar(a.position - point), Polar(b.position - point));
        var place = Towards(from, to, part);
        // Each shot has the point at some place in its picture; between them it slides from one to the other.
        var (looked, looks) = (Polar(a.target - a.position), Polar(b.target - b.position));
        looked.X -= from.X;
        looks.X -= to.X;
        var look = Towards(looked, looks, part);
        look.X += place.X;
        var position = point + Flat(place);
        return Mix(a, b, part) with { position = position, target = position + Flat(look) };
    }

    /// <summary>Angle to the right of forward, height, and distance along the ground.</summary>
    static Vector3 Polar(Vector3 way) => new(MathF.Atan2(way.X, way.Z), way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z));
    static Vector3 Flat(Vector3 polar) => new(MathF.Sin(polar.X) * polar.Z, polar.Y, MathF.Cos(polar.X) * polar.Z);

    static Vector3 Towards(Vector3 from, Vector3 to, float part) =>
        Vector3.Lerp(from, to, part) with { X = from.X + MathF.IEEERemainder(to.X - from.X, MathF.Tau) * part };
}

/// <summary>What a shot makes of the world in a picture of some size: projection, culling, and the way back from a pixel.</summary>
readonly record struct View
{
    const float Portrait = 9 / 16f;
    readonly Vector3 right, up, forward;
    readonly float tanY, tanX;
    readonly Vector2 shift;

    public readonly Vector3 eye;
    /// <summary>Rows of the matrix that leads from the world to the picture.</summary>
    public readonly Vector4 clipX, clipY, clipZ, clipW;
    /// <summary>x and y factor, start, and the vertical part: far things move aside by the square of their distance.</summary>
    public readonly Vector3 bend;

    public View(in Shot shot, float aspect, Vector2 shift, Vector3 bend)
    {
        (eye, this.shift, this.bend) = (shot.position, shift, bend);
        forward = Vector3.Normalize(shot.target - shot.position);
        right = Vector3.Normalize(Vector3.Cross(shot.up, forward));
        up = Vector3.Cross(forward, right);
        tanY = MathF.Tan(shot.angle * MathF.PI / 360);
        // A window narrower than the design keeps the width in view.
        if (aspect < Portrait) tanY *= Portrait / aspect;
        tanX = tanY * aspect;
        var depth = Row(forward);
        clipW = depth;
        clipX = Row(right) / tanX + depth * (2 * shift.X);
        clipY = Row(up) / tanY + depth * (2 * shift.Y);
        var (near, far) = (shot.near, shot.far);
        clipZ = depth * ((far + near) / (far - near)) - new Vector4(0, 0, 0, 2 * far * near / (far - near));
    }

    View(Vector4 clipX, Vector4 clipY, Vector4 clipZ) => (this.clipX, this.clipY, this.clipZ, clipW) = (clipX, clipY, clipZ, Vector4.UnitW);

    /// <summary>As the sun sees a square of this width. The centre moves by whole pixels of the map, or shadows would shimmer.</summary>
    public static View FromSun(Vector3 sun, Vector3 center, float width, float pixels)
    {
        const float Depth = 160;
        var toGround = -Vector3.Normalize(sun);
        MeshBuilder.Across(toGround, out var right, out var up);
        var pixel = width / pixels;
        var at = new Vector3(Vector3.Dot(center, right), Vector3.Dot(center, up), Vector3.Dot(center, toGround));
        (at.X, at.Y) = (MathF.Round(at.X / pixel) * pixel, MathF.Round(at.Y / pixel) * pixel);
        return new(new Vector4(right, -at.X) * (2 / width), new Vector4(up, -at.Y) * (2 / width),
            new Vector4(toGround, -at.Z) * (2 / Depth));
    }

    /// <summary>Things laid flat on the ground along the sunlight, seen from above. The centre moves by whole pixels here, too.</summary>
    public static View FlatOnGround(Vector3 sun, ref Vector3 center, float width, float pixels)
    {
        var pixel = width / pixels;
        center = new(MathF.Round(center.X / pixel) * pixel, center.Y, MathF.Round(center.Z / pixel) * pixel);
        return new(new Vector4(1, -sun.X / sun.Y, 0, center.Y * sun.X / sun.Y - center.X) * (2 / width),
            new Vector4(0, -sun.Z / sun.Y, 1, center.Y * sun.Z / sun.Y - center.Z) * (2 / width), default);
    }

    Vector4 Row(Vector3 axis) => new(axis, -Vector3.Dot(axis, eye));

    public Vector3 Bend(Vector3 point)
    {
        var beyond = MathF.Max(0, point.Z - eye.Z - bend.Z);
        return point + new Vector3(bend.X, bend.Y, 0) * (beyond * beyond);
    }

    /// <summary>Place in the picture, 0 to 1 from its lower left corner; z is the distance, negative behind the camera.</summary>
    public Vector3 Project(Vector3 point)
    {
        var at = new Vector4(Bend(point), 1);
        var distance = Vector4.Dot(clipW, at);
        var scale = 0.5f / MathF.Max(MathF.Abs(distance), 1e-4f);
        return new(0.5f + Vector4.Dot(clipX, at) * scale, 0.5f + Vector4.Dot(clipY, at) * scale, distance);
    }

    /// <summary>The direction that a place in the picture looks to.</summary>
    public Vector3 Ray(Vector2 place)
    {
        var x = (place.X * 2 - 1 - 2 * shift.X) * tanX;
        var y = (place.Y * 2 - 1 - 2 * shift.Y) * tanY;
        return Vector3.Normalize(forward + right * x + up * y);
    }

    public bool Sees(in Bounds bounds)
    {
        var bent = new Bounds(bounds.min, bounds.max);
        if (bend.X != 0 || bend.Y != 0)
        {
            var (a, b) = (Bend(new(0, 0, bounds.min.Z)), Bend(new(0, 0, bounds.max.Z)));
            Vector3 less = new(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), 0), more = new(MathF.Max(a.X, b.X), MathF.Max(a.Y, b.Y), 0);
            bent = new(bounds.min + less, bounds.max + more);
        }
        var (middle, half) = (new Vector4(bent.center, 1), bent.size / 2);
        return Inside(clipW + clipX, middle, half) && Inside(clipW - clipX, middle, half)
            && Inside(clipW + clipY, middle, half) && Inside(clipW - clipY, middle, half)
            && Inside(clipW + clipZ, middle, half) && Inside(clipW - clipZ, middle, half);
    }

    static bool Inside(in Vector4 plane, in Vector4 middle, Vector3 half) =>
        Vector4.Dot(plane, middle) + Vector3.Dot(Vector3.Abs(new(plane.X, plane.Y, plane.Z)), half) >= 0;
}

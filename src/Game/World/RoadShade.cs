using SkiaSharp;

namespace Game;

/// <summary>
/// The shade that trees, people and houses throw on the road, painted once for the whole track: where there is no shadow map.
/// </summary>
sealed class RoadShade
{
    const float Half = 10, Length = Scenery.TileLength, Highest = 14;
    const int PerMetre = 8, Across = (int)(Half * 2) * PerMetre, Along = (int)Length * PerMetre, Columns = 2048 / Across;
    const int Row = Along / 16;
    const byte Faint = 10;

    readonly SKBitmap picture;
    readonly float start;
    readonly int tiles;
    /// <summary>Columns of the picture that are laid: beyond the road things shade only what stands behind them.</summary>
    readonly int first, last;

    public RoadShade(Landscape land, IReadOnlyList<(MeshData mesh, float z)> casters, float start, float end)
    {
        (this.start, tiles) = (start, (int)MathF.Ceiling((end - start) / Length));
        picture = new(new SKImageInfo(Columns * Across, (tiles + Columns - 1) / Columns * Along, SKColorType.Alpha8, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        using var soft = SKImageFilter.CreateBlur(1.3f, 1.3f);
        using var layer = new SKPaint { ImageFilter = soft };
        using var paint = Brush.Fill(Rgb.White);
        var sun = land.air.sun;
        const int Beyond = 4 * PerMetre;
        (first, last) = sun.X < 0 ? (0, Across - Beyond) : (Beyond, Across);
        var shapes = casters.Select(each => Flatten(each.mesh, each.z, land, sun / sun.Y)).Where(shape => shape.Length > 0).ToArray();
        for (var tile = 0; tile < tiles; tile++)
        {
            var (cell, from) = (Cell(tile), start + tile * Length);
            canvas.Save();
            canvas.ClipRect(cell);
            canvas.SaveLayer(cell, layer);
            canvas.Translate(cell.MidX, cell.Top - from * PerMetre);
            canvas.Scale(PerMetre);
            foreach (var shape in shapes)
                if (shape[0].Y > from - Length * 2 && shape[0].Y < from + Length * 2)
                    canvas.DrawVertices(SKVertexMode.Triangles, shape, null, paint);
            canvas.Restore();
            canvas.Restore();
        }
    }

    /// <summary>0 in the sun to 1.</summary>
    public float At(Vector3 place)
    {
        var tile = (int)MathF.Floor((place.Z - start) / Length);
        if (tile < 0 || tile >= tiles || MathF.Abs(place.X) >= Half) return 0;
        var cell = Cell(tile);
        return picture.GetPixel((int)(cell.MidX + place.X * PerMetre), (int)(cell.Top + (place.Z - start - tile * Length) * PerMetre)).Alpha
            / 255f;
    }

    public WorldTexture Paint() => new(picture);

    /// <summary>One mesh for each tile of the road; they lie on it like a film, in pieces just as wide as their shade.</summary>
    public IEnumerable<(MeshData mesh, float z)> Lay()
    {
        for (var tile = 0; tile < tiles; tile++)
        {
            var (b, cell) = (new MeshBuilder(), Cell(tile));
            for (var top = 0; top < Along; top += Row)
                for (var from = first; from < last; from += (last - first) / 2)
                {
                    var (left, right) = Reach((int)cell.Left, (int)cell.Top + top, from, from + (last - first) / 2);
                    Corner At(int x, int y) => new(new(x / (float)PerMetre - Half, 0.02f, y / (float)PerMetre), Vector3.UnitY, Rgb.White,
                        new((cell.Left + x) / picture.Width, (cell.Top + y) / picture.Height));
                    if (left < right) b.Quad(At(left, top), At(right, top), At(right, top + Row), At(left, top + Row));
                }
            if (b.triangles > 0) yield return (b.Build(), start + tile * Length);
        }
    }

    /// <summary>From the first shaded pixel in a piece of a row to behind its last one.</summary>
    (int left, int right) Reach(int column, int top, int from, int to)
    {
        var (left, right) = (to, from);
        var pixels = picture.GetPixelSpan();
        for (var y = top; y < top + Row; y++)
        {
            var line = pixels.Slice(y * picture.RowBytes + column + from, to - from);
            var next = line.IndexOfAnyExceptInRange((byte)0, Faint);
            if (next < 0) continue;
            (left, right) = (Math.Min(left, from + next), Math.Max(right, from + line.LastIndexOfAnyExceptInRange((byte)0, Faint) + 1));
        }
        return (left, right);
    }

    static SKRect Cell(int tile) => SKRect.Create(tile % Columns * Across, tile / Columns * Along, Across, Along);

    /// <summary>The corners of all its triangles, laid on the ground along the sunlight. The ground itself throws no shade.</summary>
    static SKPoint[] Flatten(MeshData mesh, float start, Landscape land, Vector3 sun)
    {
        var points = new List<SKPoint>();
        var (corners, all) = (mesh.vertices, mesh.indices);
        bool Stands(int index)
        {
            var at = corners[all[index]].position;
            return at.Y < Highest && at.Y > 0.25f + MathF.Max(0, land.Height(at.X, at.Z + start));
        }
        for (var i = 0; i < all.Length; i += 3)
        {
            if (!Stands(i) && !Stands(i + 1) && !Stands(i + 2)) continue;
            for (var corner = 0; corner < 3; corner++)
            {
                var at = corners[all[i + corner]].position;
                points.Add(new(at.X - sun.X * at.Y, at.Z + start - sun.Z * at.Y));
            }
        }
        return [.. points];
    }
}

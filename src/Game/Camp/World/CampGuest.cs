namespace Game;

/// <summary>Somebody who comes into the camp with something for the team, and goes when he has given it.</summary>
sealed class CampGuest
{
    const float SecondsToCome = 0.35f;

    readonly Prop prop;
    readonly Vector3 place;
    float size;

    CampGuest(Material material, int index)
    {
        place = CampLand.guestPlaces[index];
        // The guest looks towards the player.
        prop = new(material, CampLand.Levels(b => People.Build(b, default, MathF.PI, new(31 + index))))
        {
            castsShadow = true, isVisible = false
        };
    }

    /// <summary>One for each place. It takes a while.</summary>
    public static CampGuest[] MakeAll(Material material) =>
        [.. Enumerable.Range(0, CampLand.guestPlaces.Length).Select(index => new CampGuest(material, index))];

    public void Enter(World world) => world.props.Add(prop);

    public bool isThere { get; set; }

    public void Move(float seconds)
    {
        if (size == (isThere ? 1 : 0)) return;
        size = Math.Clamp(size + (isThere ? 1 : -1) * seconds / SecondsToCome, 0, 1);
        prop.isVisible = size > 0;
        prop.place = Matrix4x4.CreateScale(1.25f * Ease.OutBack(size)) * Matrix4x4.CreateTranslation(place);
    }

    public void Dispose() => prop.Dispose();
}

namespace Game;

/// <summary>A rider's face on the colors of his best skill. Give it a square; flag and name are there if they are asked for.</summary>
public class Portrait : Widget
{
    /// <summary>The faces are drawn for a square, and fill this one up to its edge.</summary>
    const float FaceMargin = -0.04f;

    public SkillSkinList? skinList = SkillSkinList.standard;
    public readonly Image portrait = new() { name = "Face", preserveAspect = true, takesTouches = false };
    public readonly UIGradient portraitBackground = new() { name = "Ground" };
    public readonly Image aura = new(Skins.Halo) { name = "Aura", takesTouches = false, active = false };
    readonly ScalarTween auraAnimation;
    readonly Mask frame = new();
    public Image? flag;
    public Label? cyclistName;
    /// <summary>Whether the name takes the color of the skill.</summary>
    public bool changeNameColor = true;

    public Portrait()
    {
        auraAnimation = Motion.Turn(aura, 12);
        auraAnimation.playOnEnable = false;
        aura.Add(auraAnimation);
        Add(aura, portraitBackground.Fill(), new Box { name = "Frame" }.Fill().With(frame, portrait.Fill()));
    }

    /// <summary>With a flag over the lower right corner.</summary>
    public Portrait WithFlag()
    {
        Add(flag = new Image { name = "Flag", preserveAspect = true, takesTouches = false });
        return this;
    }

    public void Init(Cyclist? cyclist)
    {
        portrait.sprite = LoadFaceSprite(cyclist);
        if (cyclistName != null) cyclistName.text = cyclist?.name ?? "";
        if (skinList?.GetSkin(cyclist?.skills is [var first, ..] ? first.type : SkillType.NONE) is { } skin) Dress(skin);
        if (flag == null) return;
        flag.sprite = Flags.Exists(cyclist?.country) ? Flags.Get(cyclist!.country) : null;
        flag.active = flag.sprite != null;
    }

    void Dress(SkillSkin skin)
    {
        if (changeNameColor && cyclistName != null) cyclistName.color = skin.textColor;
        portraitBackground.Set(skin.portraitBackgroundTop, skin.portraitBackgroundBottom);
        aura.active = skin.aura;
        if (skin.auraSpinning) auraAnimation.Play();
        else auraAnimation.Stop();
    }

    /// <summary>The first part of a rider's looks is the number of the face.</summary>
    public static Picture? LoadFaceSprite(Cyclist? cyclist) =>
        cyclist == null ? null : LoadFaceSprite(cyclist.face_composition is [var face, ..] ? face : 0);

    public static Picture LoadFaceSprite(int faceIndex) => Portraits.Get(faceIndex);
    public static void UnloadFaceSprite(Picture? sprite) => Address.Release(sprite);

    protected override void OnActivated()
    {
        var side = rectTransform.size.X;
        frame.radius = side * Skins.GroundRadius;
        portrait.Fill(side * FaceMargin, side * 0.02f, side * FaceMargin, side * -0.1f);
        aura.At(0, 0, side * 1.7f, side * 1.7f);
        flag?.At(side * 0.06f, side * -0.04f, side * 0.36f, side * 0.24f, 1, 0);
    }
}

namespace Game;

/// <summary>A rider who would join: his face looks out of the banner, beside what he can do.</summary>
public sealed class CyclistOfferBanner : OfferBanner
{
    public IntConstant maxTierAsStringFromValue = IntConstant.maxTierAsStringFromValue;

    public override void Set(Trade offered, bool directBuy = false, bool embedded = false)
    {
        base.Set(offered);
        if (offered.cyclistReward is not { } rider) return;
        picture.sprite = Portraits.Get(rider.face_composition is [var face, ..] ? face : 0, PortraitForm.Round);
        var skills = string.Join("  ", (rider.skills ?? []).Select(static skill => $"+{skill.strength} {skill.type.Glyph()}"));
        gain.text = $"{rider.power:N0} {ResourceType.power.Glyph()}  {Tier(rider.tier, rider.max_tier)}\n{skills}";
    }

    /// <summary>Stars that he has and may still get; from many on a number.</summary>
    string Tier(int tier, int most) => most >= maxTierAsStringFromValue ? $"{tier} / {most} {TmpIcons.tierLearned}"
        : string.Concat(Enumerable.Repeat(TmpIcons.tierLearned, tier)) + string.Concat(Enumerable.Repeat(TmpIcons.tierEmpty, most - tier));
}

namespace Game;

/// <summary>How rare a rider is. Beginners don't see it yet, unless they have paid to meet somebody better.</summary>
public class RarityFlag : Plate
{
    public FeatureAvailability? trackAvailability = LocalDefs.instance.seasonPassAvailability;

    public RarityFlag()
    {
        (ground, style, iconSize, padding) = (Skins.Tag, Lettering.Label.Sized(28), 48, new(8, 0, 20, 4));
        Add(new SizeFitter(width: true, height: false));
        this.Sized(0, 62);
    }

    public void Init(RaritySkin skin)
    {
        active = trackAvailability?.isAvailable != false || Player.instance.spend_resource_refreshers_epic > 0
            || AccountLocalStorage.instance?.refreshedViaGems > 0;
        icon = skin.flag;
        text = skin.name.TryTranslate();
    }
}

namespace Game;

/// <summary>A button to a feature: hidden until the player may know of it, grey until he may use it, and then it says what is missing.</summary>
public class FeatureEntry : Component
{
    public PushButton button;
    public FeatureAvailability? availability;
    public Action visit;
    bool wanted = true;

    /// <summary>Off: hidden even if the feature is open.</summary>
    public bool isWanted
    {
        get => wanted;
        set
        {
            wanted = value;
            Refresh();
        }
    }

    protected override void OnCreated()
    {
        button.clicked += Click;
        if (availability != null) availability.availabilityChanged += Refresh;
        Refresh();
    }

    protected override void OnDestroyed()
    {
        if (availability != null) availability.availabilityChanged -= Refresh;
    }

    void Refresh(FeatureAvailability _) => Refresh();

    void Refresh()
    {
        sceneObject.active = wanted && availability?.isVisible != false;
        button.greyed = availability?.isAvailable == false;
    }

    void Click()
    {
        if (availability?.isAvailable == false) Toast.Show(availability.ToString() ?? Keys.Locked).Forget();
        else visit();
    }
}

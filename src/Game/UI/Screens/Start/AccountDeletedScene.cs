namespace Game;

/// <summary>Says goodbye to a player who has deleted his account.</summary>
public sealed partial class AccountDeletedScene : Widget
{
    public float showCrossPromoAfterSeconds = 2;

    protected override void OnStarted()
    {
        if (Defs.game?.cross_promo_active == true) Run(DoStart());
    }

    IEnumerator<Wait?> DoStart()
    {
        yield return Wait.Seconds(showCrossPromoAfterSeconds);
        CrossPromoPopup.Show().Forget();
    }
}

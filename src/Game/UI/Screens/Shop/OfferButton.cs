namespace Game;

/// <summary>An offer that can be tapped, wherever it is shown.</summary>
public class OfferButton : Widget
{
    protected readonly Billboard board;

    /// <summary>Whoever shows the offer decides where it leads.</summary>
    public event Action<OfferButton>? chosen;
    public Trade trade { get; protected set; }

    public OfferButton() => this.Fill().Add(board = new Billboard(Look.Purple, OnClick));

    public virtual void Init(Trade trade)
    {
        this.trade = trade;
        board.Say(Icons.Exists(trade.icon) ? trade.icon : "gift", trade.label.TryTranslate(), trade.GetGainText().Trim() is { Length: > 0 } gain ? gain : (LocalText)Keys.Offer);
    }

    protected virtual void OnClick() => chosen?.Invoke(this);
}

namespace GameCoreEngine;

public class Delivery
{
    public static Delivery instance { get; private set; }

    public Delivery(List<DeliveryRecordDb> deliveryRecordDbs)
    {
        this.deliveryRecordDbs = deliveryRecordDbs;
        instance = this;
    }

    /// <summary>Deliveries that are on their way, or wait to be claimed.</summary>
    public List<DeliveryRecordDb> deliveryRecordDbs { get; set; }
}

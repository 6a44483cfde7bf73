namespace GameCoreEngine;

/// <summary>A benefit that the club has bought for a time.</summary>
public class ClubBenefitDb
{
    public DateTime expiresAt;
    public ClubBenefitDef clubBenefit;

    public bool isActive => IsActive(ServerTime.UtcNow);

    public bool IsActive(DateTime now) => expiresAt > now;

    public static List<QuerySection> GetQuerySection() => ["expiresAt", new("clubBenefit", ClubBenefitDef.GetQuerySection())];
}

/// <summary>A member has claimed a claimable benefit.</summary>
public class ClubBenefitRecord
{
    public int clubBenefitId;
    public DateTime claimedAt;

    public static List<QuerySection> GetQuerySection() => ["clubBenefitId", "claimedAt"];
}

namespace Backend;

/// <summary>Letters that are written because something has happened.</summary>
partial class Operations
{
    const int DaysAway = 7, EnergyForReturn = 40;

    /// <summary>
    /// One at a time: the postman has a small bag. Who played before there were such letters doesn't get all the old ones.
    /// </summary>
    void WriteOfMoments()
    {
        player.moments ??= [.. content.moments.Where(HasCome).Select(moment => moment.title)];
        if (content.moments.Find(moment => !player.moments.Contains(moment.title) && HasCome(moment)) is not { } next) return;
        player.moments.Add(next.title);
        SendGift(next.title, next.rewards);
    }

    void WelcomeBack()
    {
        if (now - user.updatedAt >= TimeSpan.FromDays(DaysAway))
            SendGift("letter_welcome_back", [Item(ResourceType.energy, EnergyForReturn)]);
    }

    void SendGift(string letter, List<Resource> rewards) =>
        AddInboxReward(new() { typeId = (int)InboxType.personal, title = letter, message = letter + "_text", rewards = rewards });

    /// <summary>Trucks count as soon as they leave.</summary>
    int NotYetDone(AchievementType counter) => counter == AchievementType.the_courier ? player.deliveries.Count : 0;

    bool HasCome(MomentDef moment) =>
        (moment.counter is not { } counter || AchievementRules.Counter(user, counter) - NotYetDone(counter) >= moment.value)
        && user.level >= moment.level && now >= user.createdAt.AddDays(moment.days) && (!moment.isInClub || user.club != null);
}

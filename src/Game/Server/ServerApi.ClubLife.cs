/*
 * Serves the life inside a club: chat, pinned messages, chests, upgrades and benefits. Chat
 * changes run through ChatMutation and message lists through ChatMessages, which puts them into
 * order of time whichever way the server sorted them. The remaining methods each name their own
 * server field.
 */
namespace Game;

/// <summary>The club's chat, chests, upgrades and benefits.</summary>
public partial class ServerApi
{
    /// <summary>
    /// The chest type is sent as its number, so renumbering the enum would change what is claimed.
    /// </summary>
    public Task<AllRewardResponse?> ClaimChest(ChestType chest_type) =>
        Mutation<AllRewardResponse>("claimClubChest", AllRewardResponse.GetClubChestRewardQuerySection(),
            Args(("chest_type", (int)chest_type)));

    public Task<ClubChatMessageDb?> SendClubChatMessages(string message) => ChatMutation("insertClubMessage", ("message", message));

    /// <summary>Oldest first, as in all lists of the chat.</summary>
    public Task<List<ClubChatMessageDb>> GetClubChatMessagesGreaterEqualThanId(int id_message) =>
        ChatMessages(("gteId", id_message), ("order", "asc"));

    /// <summary>The latest ones before that message.</summary>
    public Task<List<ClubChatMessageDb>> GetClubChatMessagesBeforeGivenId(int id_message, int limit) =>
        ChatMessages(("ltId", id_message), ("limit", limit), ("order", "desc"));

    /// <summary>
    /// The id is sent as text, 42 as "42", whereas the lists of messages take it as a number.
    /// </summary>
    public Task<ClubChatMessageDb?> PinClubChatMessages(int messageId) => ChatMutation("pinClubMessage", ("messageId", $"{messageId}"));
    public Task<ClubChatMessageDb?> UnpinClubChatMessages(int messageId) => ChatMutation("unpinClubMessage", ("messageId", $"{messageId}"));

    public Task<List<ClubChatMessageDb>?> GetClubPinnedMessages() =>
        Query<List<ClubChatMessageDb>>("getClubPinnedMessages", ClubChatMessageDb.GetQuerySection());

    /// <summary>
    /// The server's field is called removeChest, and the request doesn't name a particular chest.
    /// </summary>
    public Task<BaseResponse?> MakeClubChestsClaimable() => Mutation("removeChest");

    /// <summary>
    /// The type is sent by its name, so renaming an enum member changes the request.
    /// </summary>
    public Task<BaseResponse?> BuyClubUpgrade(ClubUpgradeEffectType type, int level) =>
        Mutation("upgradeClub", Args(("effectType", $"{type}"), ("level", level)));

    public Task<ClubBenefitDb?> BuyClubBenefit(ClubBenefitEffectType type) =>
        Mutation<ClubBenefitDb>("buyClubBenefit", ClubBenefitDb.GetQuerySection(), Args(("effectType", $"{type}")));

    public Task<List<Resource>?> ClaimClubBenefit(int benefitDefId) =>
        Mutation<List<Resource>>("claimClubBenefit", Resource.GetQuerySection(), Args(("clubBenefitId", benefitDefId)));

    Task<ClubChatMessageDb?> ChatMutation(string field, Argument member) =>
        Mutation<ClubChatMessageDb>(field, ClubChatMessageDb.GetQuerySection(), Args(member));

    /// <summary>
    /// Sorting again turns a descending page round. With ltId 100 and limit 3 the server may give
    /// 99, 98, 97, and the caller gets 97, 98, 99 if their times rise with the ids. The answer must
    /// not be null; an empty list stays empty.
    /// </summary>
    async Task<List<ClubChatMessageDb>> ChatMessages(params Argument[] members) =>
        [.. (await Query<List<ClubChatMessageDb>>("getClubMessages", ClubChatMessageDb.GetQuerySection(), Args(members)))!
            .OrderBy(message => message.createdAt)];
}

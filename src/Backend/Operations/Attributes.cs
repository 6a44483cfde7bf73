using System.Text.Json;

namespace Backend;

/// <summary>What the game itself decides about the player's row.</summary>
partial class Operations
{
    [Mutation]
    CommonResponse UpdateConsent(ConsentType type, ConsentState state)
    {
        player.consents[type] = new() { state = state, createdAt = now };
        return new() { result = true };
    }

    [Query]
    List<ConsentResponse> GetUserConsents() =>
    [
        .. player.consents.Select(answer => new ConsentResponse
        {
            consent = new() { name = $"{answer.Key}" }, consentState = new() { name = $"{answer.Value.state}" }, createdAt = answer.Value.createdAt,
        }),
    ];
}

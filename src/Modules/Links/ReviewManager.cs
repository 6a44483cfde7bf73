using Modules.GraphQL;

namespace Modules;

public enum ReviewErrorCode { NoError, ErrorRequestingFlow, ErrorLaunchingFlow }

/// <summary>The store's own window for stars. Without a store nothing opens, and both steps succeed.</summary>
public class ReviewManager
{
    public static Func<ReviewManager> create { get; set; } = () => new();

    public virtual Task<(ReviewErrorCode error, object? info)> RequestReviewFlow() =>
        Task.FromResult<(ReviewErrorCode, object?)>((ReviewErrorCode.NoError, this));
    public virtual Task<ReviewErrorCode> LaunchReviewFlow(object? info) => Task.FromResult(ReviewErrorCode.NoError);

    /// <summary>Asks for a review, in two steps. Returns whether they worked, not what the player did.</summary>
    public static async Task<bool> Run(Func<ReviewErrorCode, string> requestFailed, Func<ReviewErrorCode, string> launchFailed)
    {
        var manager = create();
        var (error, info) = await manager.RequestReviewFlow();
        if (error != ReviewErrorCode.NoError)
        {
            ServiceLog.Error(requestFailed(error));
            return false;
        }
        error = await manager.LaunchReviewFlow(info);
        if (error != ReviewErrorCode.NoError) ServiceLog.Error(launchFailed(error));
        return error == ReviewErrorCode.NoError;
    }
}

public static class InAppReview
{
    public static Task<bool> Show() => ReviewManager.Run(
        error => $"Error occurred in request of review window!!\n Type---> {error}",
        error => $"Could not launch Google Play Review window: {error}");
}

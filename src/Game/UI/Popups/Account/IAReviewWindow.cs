namespace Game;

/// <summary>Asks the store for its window with the stars.</summary>
public static class IAReviewWindow
{
    public static Task<bool> RequestReview() => ReviewManager.Run(
        static error => $"Error occurred in request of review window! Error: {error}",
        static error => $"Error occurred in launch of review window! Error: {error}");
}

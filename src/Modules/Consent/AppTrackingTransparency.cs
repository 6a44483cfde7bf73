namespace Modules;

/// <summary>Some platforms ask before an app may track. Here nothing is asked, and the answer is always there.</summary>
public static class AppTrackingTransparency
{
    public enum AuthorizationStatus { NotAvailable = -1, NotDetermined, Restricted, Denied, Authorized }

    public static AuthorizationStatus authorizationStatus => AuthorizationStatus.Authorized;

    public static void ShowDialogWithResult(Action? dialogDone) => dialogDone?.Invoke();
}

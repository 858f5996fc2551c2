import AVFoundation
import Capacitor
import Photos
import QuickLook
import UIKit
import UserNotifications

@UIApplicationMain
class AppDelegate: UIResponder, UIApplicationDelegate {

    /// Info.plist starts the app upright and keeps it so; this lets a page turn it (src/platform/screen.ts).
    func application(_ application: UIApplication, supportedInterfaceOrientationsFor window: UIWindow?) -> UIInterfaceOrientationMask {
        return [.portrait, .landscapeRight]
    }

    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
}

class MainViewController: CAPBridgeViewController {

    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(PhoneTools())
        NotificationCenter.default.addObserver(forName: .capacitorStatusBarTapped, object: nil, queue: .main) { [weak self] _ in
            self?.bridge?.triggerWindowJSEvent(eventName: "statusTap")
        }
    }
}

/// What the app asks of the phone and no ready-made plugin offers (src/platform/device/phone-tools.ts).
@objc(PhoneTools)
class PhoneTools: CAPPlugin, CAPBridgedPlugin {

    let identifier = "PhoneTools"
    let jsName = "PhoneTools"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "openDocument", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "saveImage", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "compressVideo", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "openSettings", returnType: CAPPluginReturnPromise),
        CAPPluginMethod(name: "notificationsAllowed", returnType: CAPPluginReturnPromise)
    ]

    private var document = URL(fileURLWithPath: "")

    /// Rejects when the phone has nothing for this kind of file.
    @objc func openDocument(_ call: CAPPluginCall) {
        guard let url = URL(string: call.getString("uri", "")) else {
            call.reject("no such file")
            return
        }
        DispatchQueue.main.async {
            guard QLPreviewController.canPreview(url as NSURL) else {
                call.reject("no viewer")
                return
            }
            self.document = url
            let viewer = QLPreviewController()
            viewer.dataSource = self
            self.bridge?.viewController?.present(viewer, animated: true)
            call.resolve()
        }
    }

    @objc func saveImage(_ call: CAPPluginCall) {
        guard let url = URL(string: call.getString("uri", "")), let picture = try? Data(contentsOf: url) else {
            call.reject("no such file")
            return
        }
        PHPhotoLibrary.requestAuthorization(for: .addOnly) { status in
            guard status == .authorized || status == .limited else {
                call.reject("Permission denied")
                return
            }
            PHPhotoLibrary.shared().performChanges({
                // By its content: a downloaded picture's name need not tell its kind.
                PHAssetCreationRequest.forAsset().addResource(with: .photo, data: picture, options: nil)
            }, completionHandler: { saved, error in
                if saved {
                    call.resolve()
                } else {
                    call.reject(error?.localizedDescription ?? "not saved")
                }
            })
        }
    }

    /// Writes the video anew, with 540 pixels on its shorter side.
    @objc func compressVideo(_ call: CAPPluginCall) {
        guard let url = URL(string: call.getString("uri", "")),
              let target = URL(string: call.getString("target", "")),
              let export = AVAssetExportSession(asset: AVURLAsset(url: url), presetName: AVAssetExportPreset960x540)
        else {
            call.reject("no video")
            return
        }
        export.outputURL = target
        export.outputFileType = .mp4
        export.exportAsynchronously {
            if export.status == .completed {
                call.resolve()
            } else {
                call.reject(export.error?.localizedDescription ?? "not compressed")
            }
        }
    }

    @objc func openSettings(_ call: CAPPluginCall) {
        DispatchQueue.main.async {
            UIApplication.shared.open(URL(string: UIApplication.openSettingsURLString)!)
            call.resolve()
        }
    }

    @objc func notificationsAllowed(_ call: CAPPluginCall) {
        UNUserNotificationCenter.current().getNotificationSettings { settings in
            call.resolve(["value": settings.authorizationStatus == .authorized])
        }
    }
}

// Apart from the class: the viewer works on the main thread, and calls from the app come on others.
extension PhoneTools: QLPreviewControllerDataSource {

    func numberOfPreviewItems(in controller: QLPreviewController) -> Int {
        return 1
    }

    func previewController(_ controller: QLPreviewController, previewItemAt index: Int) -> QLPreviewItem {
        return document as NSURL
    }
}
